#pragma once

#include <string_view>

// clang-format off
#define DERIZ_SOUND_TYPES(X)                                                                                           \
  /* The course of a level */                                                                                          \
  X(None) X(Background) X(Refresh) X(BonusTime)                                                                        \
  /* Pieces on the board */                                                                                            \
  X(PrePropSend) X(Synthetic) X(FallStart) X(FallFinish) X(Eliminate) X(SwitchFail) X(ItemSelected) X(TargetFly)       \
  X(BabyTargetFly) X(Wind) X(TutoralShow)                                                                              \
  /* Bonus time */                                                                                                     \
  X(Bonus) X(BonusMuch) X(StepToProp)                                                                                  \
  /* The display */                                                                                                    \
  X(ButtonClicked) X(UIProp1) X(UIProp2) X(UIProp3) X(UIProp4) X(HeartBeat) X(CoinCollect) X(TargetCollectDone)        \
  X(AddStep) X(PromptBannerDownShow) X(PromptBannerUpHide)                                                             \
  /* Special pieces */                                                                                                 \
  X(Bomb) X(Missle) X(MissleHit) X(Exhange) X(ExchangeShoot) X(ExhangeFade) X(ExhangeTwo) X(Line) X(BombBomb)          \
  X(LineBomb)                                                                                                          \
  /* Blockers and board elements */                                                                                    \
  X(ObstacleFive123) X(ObstacleFive4) X(ObstacleFive5) X(TargetCat) X(Collector) X(CollectorCollectItem)               \
  X(Clapboard) X(Generator) X(GeneratorCreateFly) X(Linker) X(LinkerListener) X(Locker) X(MysteryBag1)                 \
  X(MysteryBag2) X(MysteryBagCreateProp) X(StepAdd) X(StepAddFly) X(Cookie1) X(Cookie2) X(Cookie3) X(Letter)           \
  X(Virus) X(VirusSpread) X(TrainForward) X(TrainCollect) X(TrainPathCrush) X(Plasticine) X(PlasticineSpread)          \
  X(UnderIce1) X(UnderIce2) X(DogBox123) X(DogBox4) X(DogBox5) X(DogBoxCollect) X(DyeBag) X(DyeBagDyeing)              \
  X(UnderGrass) X(CoverIce) X(Dye) X(RadarCharge) X(RadarEmit) X(GemStone) X(UFOCharge) X(UFOExplode)                  \
  X(GrassPackSpread) X(DiaperRive) X(DiaperShow) X(DiaperCollect) X(PiggyBank) X(PiggyBankCollect) X(ConveyerBelt)     \
  X(PhonographSpread) X(PhotographShrink) X(Cherry) X(MagicBottle) X(BubbleMachine1) X(BubbleMachine2)                 \
  X(BubbleMachineBubbleDrop) X(BubbleMachineBubbleBlast) X(FishBowDestroy) X(FishBowFishMove) X(FishBowClear)          \
  X(Icecream) X(icecreamTable) X(Bottles) X(BottleTable) X(HardBottles) X(HardBottleTable)                             \
  X(UnderGrassIndenpendence) X(CoverGrass) X(Coconut1) X(Coconut2) X(Coconut3) X(Shell1) X(Shell2) X(Shell3)           \
  X(JamJar1) X(JamJar2) X(Jam) X(BearGenerator1) X(BearGenerator2) X(BearGenerator345) X(IceGenerator123)              \
  X(IceGenerator45) X(Acorn) X(WaferBiscuitsBreak) X(WaferBiscuitsBomb) X(CollectRocketCollect)                        \
  X(CollectRocketLaunch) X(CookieBox1) X(CookieBox2) X(CookieBox3) X(Bulb) X(BulbPanel) X(CandyStripeHard)             \
  X(CandyStripeHardHead) X(CandyStripeSoft) X(CandyStripeSoftHead) X(PopcornCollect) X(PopcornDestroy)                 \
  X(DiamondRing) X(DiamondRingFold) X(DiamondRingUnfold) X(FlowerUnfold) X(FlowerDestroy) X(Coke) X(CokeBoxCover)      \
  X(CokeBoxBottom) X(ColorBox1) X(ColorBox2) X(ColorBox3) X(FishBiscuit) X(FishBiscuitBox2x2) X(FishBiscuitBox1x2)     \
  X(WhackAMoleCheeseBreak) X(WhackAMoleMoleHide) X(WhackAMoleMoleShow) X(Tile) X(PenguinCollect) X(PenguinIceBreak)    \
  X(CeramicTile) X(JigsawBox1) X(JigsawBox2) X(JigsawPieceLanding) X(JigsawDestroy) X(PopsicleBucket)                  \
  X(PopsicleBucketClose) X(Popsicle) X(Chicken) X(ChickenTargetChick) X(ChickenTargetRedPanel)                         \
  X(ChickenTargetChicken) X(ChickenTargetHardPanel) X(IronBoxCandyCollect) X(IronBoxCandyDestroy) X(CloudGenerator)    \
  X(MagnetMove) X(MagnetDestroy) X(MilkConveyerPanel) X(MilkConveyerBottle) X(MilkConveyerBox) X(RocketBox1)           \
  X(RocketBox2) X(RocketHit) X(GrassGeneratorShrink) X(GrassGeneratorDestroy) X(ChargeLightningBattery)                \
  X(ChargeLightningCharge) X(ChargeLightningLight) X(FragstoneLeaf) X(FragstoneCollect) X(SlotsCoverDestroy)           \
  X(SlotsScroll) X(SlotsBodyDestroy)                                                                                   \
  /* Cascades */                                                                                                       \
  X(Combo) X(Combo1) X(Combo2) X(Combo3) X(Combo4) X(Combo5)                                                           \
  /* Praise */                                                                                                         \
  X(PraiseWOW) X(PraiseGood) X(PraiseSuper)
// clang-format on

namespace deriz {

// Every sound of the match module, numbered from 0 in the order of the list above.
enum class EliminateSoundType {
#define X(name) name,
  DERIZ_SOUND_TYPES(X)
#undef X
};

inline constexpr int kSoundTypeCount = static_cast<int>(EliminateSoundType::PraiseSuper) + 1;

std::string_view NameOf(EliminateSoundType type);

}  // namespace deriz
