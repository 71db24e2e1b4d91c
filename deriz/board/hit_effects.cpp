#include "deriz/board/fixed_list.h"
#include "deriz/board/item_names.h"
#include "deriz/board/type_table.h"

namespace deriz::EliminateConstant {
namespace {

using enum EliminateItemType;

struct HitEffects {
  // By what the hit leaves: a dying piece, then life index 0, 1, 2...
  FixedList<std::string_view, 5> stages = {};
  // For the life indices that have no stage.
  std::string_view alive = {};
  std::string_view dying = {};
};

constexpr HitEffects AliveOrDying(std::string_view alive, std::string_view dying) { return {{}, alive, dying}; }
constexpr HitEffects Always(std::string_view name) { return AliveOrDying(name, name); }

constexpr TypeRow<HitEffects> kRows[] = {
    {Deriz1, Always("ef_deriz1")},
    {Deriz2, Always("ef_deriz2")},
    {Deriz3, Always("ef_deriz3")},
    {Deriz4, Always("ef_deriz4")},
    {Deriz5, Always("ef_deriz5")},
    {Deriz6, Always("ef_deriz6")},
    {ClapBoard, Always("ef_ob_pillar")},
    {Virus, Always("ef_virus")},
    {{CoverIce1, CoverIce2}, Always("ef_cice")},
    {CoverGrass, Always("ef_cgrass1")},
    {{DyeOnlyBag, DyeOnlyBag6}, Always("ef_ob_fluid")},
    {WaterBalloon, Always("ef_wball")},
    {Diaper1, Always("ef_diaper1")},
    {Diaper2, Always("ef_diaper2")},
    {Diaper4, Always("ef_diaper4")},
    {Plasticine, Always("ef_plast")},
    {MysteryBag1, Always("ef_mbag1")},
    {MysteryBag2, Always("ef_mbag2")},
    {MysteryBag3, Always("ef_mbag3")},
    {MysteryBag4, Always("ef_mbag4")},
    {MysteryBag5, Always("ef_mbag5")},
    {Jam, Always("ef_jam")},
    {Acorn, Always("ef_acorn2")},
    {FishBiscuit, Always("ef_fb")},
    {Tile, Always("ef_tile")},

    {UnderIce, AliveOrDying("ef_ice", "ef_water")},
    {UnderIce1, AliveOrDying("ef_ice", "ef_water")},
    {Locker1, AliveOrDying("ef_rope2", "ef_rope1")},
    {Locker2, AliveOrDying("ef_rope2", "ef_rope1")},
    {CoverGrass2, AliveOrDying("ef_cgrass2", "ef_cgrass1")},
    {{GemStone1, GemStone2}, AliveOrDying("ef_gem2", "ef_gem1")},
    {Diaper3, AliveOrDying("ef_diaper3", "ef_diaper2")},
    {Diaper5, AliveOrDying("ef_diaper5", "ef_diaper4")},
    {{UnderGrass1, UnderGrass2}, AliveOrDying("ef_ugrass2", "ef_ugrass1")},
    {JamJar, AliveOrDying("ef_jam_jar2", "ef_jam_jar1")},
    {Flower, AliveOrDying("ef_floweru", "ef_flowerd")},
    {CeramicTile, AliveOrDying("ef_cetile2", "ef_cetile1")},
    {JigsawBox, AliveOrDying("ef_jigsawb2", "ef_jigsawb1")},
    {Popsicle, AliveOrDying("ef_popsicle2", "ef_popsicle1")},
    {Rocket, AliveOrDying("ef_rocket2", "ef_rocket1")},
    {FragstoneLeaf, AliveOrDying("ef_fragstonel2", "ef_fragstonel1")},
    {Generator5, AliveOrDying("", "ef_generator")},
    {{Generator1, Generator4}, AliveOrDying("", "ef_generator")},
    {{FishBowlEmpty1, FishBowlWithFish5}, AliveOrDying("", "ef_fishbowl")},
    {CloudGenerator, AliveOrDying("", "ef_cgene")},
    {ChargeLightningBattery, AliveOrDying("", "ef_ch_lightb")},
    {LinkListener2, AliveOrDying("ef_link_cup", "")},
    {MagicBottle, AliveOrDying("ef_mbottle", "")},
    {WaferBiscuitsListener, AliveOrDying("ef_waferbreak", "")},

    {Cookie1, {.stages = {"ef_cook1", "ef_cook2", "ef_cook3"}}},
    {Cookie2, {.stages = {"ef_cook1", "ef_cook2", "ef_cook3"}}},
    {Cookie3, {.stages = {"ef_cook1", "ef_cook2", "ef_cook3"}}},
    {{ObstacleColorRed1, ObstacleColorRed3}, {.stages = {"ef_cbox_red1", "ef_cbox_red2", "ef_cbox_red3"}}},
    {{ObstacleColorCyan1, ObstacleColorCyan3}, {.stages = {"ef_cbox_blue1", "ef_cbox_blue2", "ef_cbox_blue3"}}},
    {{ObstacleColorGreen1, ObstacleColorGreen3}, {.stages = {"ef_cbox_green1", "ef_cbox_green2", "ef_cbox_green3"}}},
    {{ObstacleColorYellow1, ObstacleColorYellow3},
     {.stages = {"ef_cbox_yellow1", "ef_cbox_yellow2", "ef_cbox_yellow3"}}},
    {{ObstacleColorPupple1, ObstacleColorPupple3},
     {.stages = {"ef_cbox_pupple1", "ef_cbox_pupple2", "ef_cbox_pupple3"}}},
    {{Coconut1, Coconut2}, {.stages = {"ef_coco1", "ef_coco2", "ef_coco3"}}},
    {Coconut3, {.stages = {"ef_coco1", "ef_coco2", "ef_coco3"}}},
    {Shell, {.stages = {"ef_shell", "ef_shell1", "ef_shell2"}}},
    {Diaper6, {.stages = {"ef_diaper4", "ef_diaper5", "ef_diaper6"}}},
    {{ObstacleFive, ObstacleOne}, {.stages = {"ef_ob51", "ef_ob52", "ef_ob53", "ef_ob54", "ef_ob55"}}},
    {{MoveBox1, DogBox5}, {.stages = {"ef_dogbox0", "ef_dogbox2", "ef_dogbox4", "ef_dogbox4", "ef_dogbox5"}}},
    {Chicken, {.stages = {"ef_chicken1", "ef_chicken2", "ef_chicken3", "ef_chicken4"}}},
    {CookieBox, {.stages = {"ef_coobox1", "ef_coobox2"}, .alive = "ef_coobox3", .dying = "ef_coobox3"}},
    {DyeBag, {.stages = {"ef_ob_fluid", "ef_ob_fluid", "ef_dye_bow"}, .alive = "ef_ob_fluid", .dying = "ef_ob_fluid"}},
};

constexpr TypeTable kHitEffects(kRows);

}  // namespace

std::string_view GetParticleName(EliminateItemType itemType, bool isDying, int lifeCount) {
  const HitEffects effects = kHitEffects[itemType];
  const int stage = lifeCount == 0 && isDying ? 0 : lifeCount + 1;
  if (lifeCount >= 0 && stage < std::ssize(effects.stages)) return effects.stages[stage];
  return isDying ? effects.dying : effects.alive;
}

}  // namespace deriz::EliminateConstant
