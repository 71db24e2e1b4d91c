#include "deriz/elements/element_kinds.h"

#include "deriz/elements/charge_lightning.h"
#include "deriz/elements/conveyer_belt.h"
#include "deriz/elements/jigsaw.h"
#include "deriz/elements/milk_conveyer.h"
#include "deriz/words/type_table.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr TypeRow<ElementMaker*> kMakerRows[] = {
    // Of one cell.
    {Grass, MakeAreaPiece},
    {Jam, MakeAreaPiece},
    {Virus, MakeAreaPiece},
    {Plasticine, MakeAreaPiece},
    {UnderIce, MakeAreaPiece},
    {UnderIce1, MakeAreaPiece},
    {{FishBowlEmpty1, FishBowlWithFish5}, MakeFishBowl},
    {{Phonograph, PhonographLeft}, MakePhonograph},
    {{PhonographUp, PhonographDown}, MakePhonograph},

    // Objects.
    {Bottles, MakeBottles},
    {HardBottles, MakeBottles},
    {Icecream, MakeIcecream},
    {WhackAMole, MakeWhackAMole},
    {Coke, MakeCoke},
    {Bulb, MakeBulb},
    {ChickenTarget, MakeChickenTarget},
    {Slots, MakeSlots},
    {UFO, MakeUFO},
    {IceGenerator, MakeIceGenerator},
    {BearGenerator, MakeBearGenerator},
    {ChargeLightning, Make<EliminateChargeLightning>},
    {Penguin, MakePenguin},
    {{FishBiscuitBox, FishBiscuitBoxVertical}, MakeSplittingBox},
    {{Diaper2, Diaper6}, MakeSplittingBox},
    {{GrassPackHorizon1, GrassPackVertical5}, MakeGrassPack},
    {Linker, MakeLinker},
    {WaferBiscuits, MakeWaferBiscuits},
    {Fragstone, MakeFragstone},
    {Letter, MakeLetter},
    {{Letter1x2, Letter6x3}, MakeLetter},
    {{CandyStripeHardUp, CandyStripeHardRight}, MakeCandyStripe},
    {{CandyStripeSoftUp, CandyStripeSoftRight}, MakeCandyStripe},
    {Train, MakeTrain},
    {Magnet, MakeMagnet},
    {GrassGenerator, MakeGrassGenerator},
    {MilkConveyer, Make<EliminateMilkConveyer>},
    {ConveyerBelt, Make<EliminateConveyerBelt>},
    {Collector, MakeCollector},
    {{CollectRocketRedUp, CollectRocketPuppleRight}, MakeCollectRocket},
    {Jigsaw, Make<JigsawPanel>},

    // Parts that show their lives, or ask their object before they take a hit.
    {LinkListener1, MakeObjectPart},
    {LinkListener2, MakeObjectPart},
    {WaferBiscuitsListener, MakeObjectPart},
    {FragstoneLeaf, MakeObjectPart},
    {MilkConveyerListener, MakeObjectPart},
    {SlotsListener, MakeObjectPart},
    {MagnetListener, MakeObjectPart},
    {ChargeLightningListener, MakeObjectPart},
};
constexpr TypeTable kMakers(kMakerRows);

}  // namespace

std::unique_ptr<PieceElement> MakeLevelElement(LevelRun& run, EliminateItem& item) {
  ElementMaker* make = kMakers[item.GetOriginItemType()];
  return make ? make(run, item) : nullptr;
}

}  // namespace deriz
