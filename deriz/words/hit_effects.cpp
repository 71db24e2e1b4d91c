#include "deriz/words/asset_names.h"
#include "deriz/words/fixed_list.h"
#include "deriz/words/item_names.h"
#include "deriz/words/type_table.h"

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
    {Deriz1, Always(PARTICLE_DERIZ1)},
    {Deriz2, Always(PARTICLE_DERIZ2)},
    {Deriz3, Always(PARTICLE_DERIZ3)},
    {Deriz4, Always(PARTICLE_DERIZ4)},
    {Deriz5, Always(PARTICLE_DERIZ5)},
    {Deriz6, Always(PARTICLE_DERIZ6)},
    {ClapBoard, Always(PARTICLE_OBSTACLE_PILLAR)},
    {Virus, Always(PARTICLE_OBSTACLE_VIRUS)},
    {{CoverIce1, CoverIce2}, Always(PARTICLE_COVER_ICE)},
    {CoverGrass, Always(PARTICLE_COVER_GRASS1)},
    {{DyeOnlyBag, DyeOnlyBag6}, Always(PARTICLE_OBSTACLE_FLUID)},
    {WaterBalloon, Always(PARTICLE_WATER_BALLOON)},
    {Diaper1, Always(PARTICLE_DIAPER1)},
    {Diaper2, Always(PARTICLE_DIAPER2)},
    {Diaper4, Always(PARTICLE_DIAPER4)},
    {Plasticine, Always(PARTICLE_OBSTACLE_PLASTICINE)},
    {MysteryBag1, Always(PARTICLE_OBSTACLE_MYSTERYBAG1)},
    {MysteryBag2, Always(PARTICLE_OBSTACLE_MYSTERYBAG2)},
    {MysteryBag3, Always(PARTICLE_OBSTACLE_MYSTERYBAG3)},
    {MysteryBag4, Always(PARTICLE_OBSTACLE_MYSTERYBAG4)},
    {MysteryBag5, Always(PARTICLE_OBSTACLE_MYSTERYBAG5)},
    {Jam, Always(PARTICLE_JAM)},
    {Acorn, Always(PARTICLE_ACORN2)},
    {FishBiscuit, Always(PARTICLE_FISH_BISCUIT)},
    {Tile, Always(PARTICLE_TILE)},

    {UnderIce, AliveOrDying(PARTICLE_UNDER_ICE, PARTICLE_UNDER_WATER)},
    {UnderIce1, AliveOrDying(PARTICLE_UNDER_ICE, PARTICLE_UNDER_WATER)},
    {Locker1, AliveOrDying(PARTICLE_LOCKER2, PARTICLE_LOCKER1)},
    {Locker2, AliveOrDying(PARTICLE_LOCKER2, PARTICLE_LOCKER1)},
    {CoverGrass2, AliveOrDying(PARTICLE_COVER_GRASS2, PARTICLE_COVER_GRASS1)},
    {{GemStone1, GemStone2}, AliveOrDying(PARTICLE_GEM2, PARTICLE_GEM1)},
    {Diaper3, AliveOrDying(PARTICLE_DIAPER3, PARTICLE_DIAPER2)},
    {Diaper5, AliveOrDying(PARTICLE_DIAPER5, PARTICLE_DIAPER4)},
    {{UnderGrass1, UnderGrass2}, AliveOrDying(PARTICLE_UNDER_GRASS2, PARTICLE_UNDER_GRASS1)},
    {JamJar, AliveOrDying(PARTICLE_JAM_JAR2, PARTICLE_JAM_JAR1)},
    {Flower, AliveOrDying(PARTICLE_FLOWER_UNFOLD, PARTICLE_FLOWER_DESTREOY)},
    {CeramicTile, AliveOrDying(PARTICLE_CERAMIC_TILE2, PARTICLE_CERAMIC_TILE1)},
    {JigsawBox, AliveOrDying(PARTICLE_JIGSAW_BOX2, PARTICLE_JIGSAW_BOX1)},
    {Popsicle, AliveOrDying(PARTICLE_POPSICLE2, PARTICLE_POPSICLE1)},
    {Rocket, AliveOrDying(PARTICLE_ROCKET2, PARTICLE_ROCKET1)},
    {FragstoneLeaf, AliveOrDying(PARTICLE_FRAGSTONE_LEAF2, PARTICLE_FRAGSTONE_LEAF1)},
    {Generator5, AliveOrDying("", PARTICLE_GENERATOR)},
    {{Generator1, Generator4}, AliveOrDying("", PARTICLE_GENERATOR)},
    {{FishBowlEmpty1, FishBowlWithFish5}, AliveOrDying("", PARTICLE_FISH_BOWL)},
    {CloudGenerator, AliveOrDying("", PARTICLE_CLOUD_GENERATOR)},
    {ChargeLightningBattery, AliveOrDying("", PARTICLE_CHARGE_LIGHT_BATTERY)},
    {LinkListener2, AliveOrDying(PARTICLE_LINKER_CUP, "")},
    {MagicBottle, AliveOrDying(PARTICLE_MAGIC_BOTTLE, "")},
    {WaferBiscuitsListener, AliveOrDying(PARTICLE_WAFER_BISCTUIS_BREAK, "")},

    {Cookie1, {.stages = {PARTICLE_OBSTACLE_COOKIE1, PARTICLE_OBSTACLE_COOKIE2, PARTICLE_OBSTACLE_COOKIE3}}},
    {Cookie2, {.stages = {PARTICLE_OBSTACLE_COOKIE1, PARTICLE_OBSTACLE_COOKIE2, PARTICLE_OBSTACLE_COOKIE3}}},
    {Cookie3, {.stages = {PARTICLE_OBSTACLE_COOKIE1, PARTICLE_OBSTACLE_COOKIE2, PARTICLE_OBSTACLE_COOKIE3}}},
    {{ObstacleColorRed1, ObstacleColorRed3},
     {.stages = {PARTICLE_OBSTACLE_COLOR_RED1, PARTICLE_OBSTACLE_COLOR_RED2, PARTICLE_OBSTACLE_COLOR_RED3}}},
    {{ObstacleColorCyan1, ObstacleColorCyan3},
     {.stages = {PARTICLE_OBSTACLE_COLOR_BLUE1, PARTICLE_OBSTACLE_COLOR_BLUE2, PARTICLE_OBSTACLE_COLOR_BLUE3}}},
    {{ObstacleColorGreen1, ObstacleColorGreen3},
     {.stages = {PARTICLE_OBSTACLE_COLOR_GREEN1, PARTICLE_OBSTACLE_COLOR_GREEN2, PARTICLE_OBSTACLE_COLOR_GREEN3}}},
    {{ObstacleColorYellow1, ObstacleColorYellow3},
     {.stages = {PARTICLE_OBSTACLE_COLOR_YELLOW1, PARTICLE_OBSTACLE_COLOR_YELLOW2, PARTICLE_OBSTACLE_COLOR_YELLOW3}}},
    {{ObstacleColorPupple1, ObstacleColorPupple3},
     {.stages = {PARTICLE_OBSTACLE_COLOR_PUPPLE1, PARTICLE_OBSTACLE_COLOR_PUPPLE2, PARTICLE_OBSTACLE_COLOR_PUPPLE3}}},
    {{Coconut1, Coconut2}, {.stages = {PARTICLE_COCONUT1, PARTICLE_COCONUT2, PARTICLE_COCONUT3}}},
    {Coconut3, {.stages = {PARTICLE_COCONUT1, PARTICLE_COCONUT2, PARTICLE_COCONUT3}}},
    {Shell, {.stages = {PARTICLE_SHELL, PARTICLE_SHELL1, PARTICLE_SHELL2}}},
    {Diaper6, {.stages = {PARTICLE_DIAPER4, PARTICLE_DIAPER5, PARTICLE_DIAPER6}}},
    {{ObstacleFive, ObstacleOne},
     {.stages = {PARTICLE_OBSTACLE_51, PARTICLE_OBSTACLE_52, PARTICLE_OBSTACLE_53, PARTICLE_OBSTACLE_54,
                 PARTICLE_OBSTACLE_55}}},
    {{MoveBox1, DogBox5},
     {.stages = {PARTICLE_OBSTACLE_DOGBOX1, PARTICLE_OBSTACLE_DOGBOX2, PARTICLE_OBSTACLE_DOGBOX4,
                 PARTICLE_OBSTACLE_DOGBOX4, PARTICLE_OBSTACLE_DOGBOX5}}},
    {Chicken, {.stages = {PARTICLE_CHICKEN1, PARTICLE_CHICKEN2, PARTICLE_CHICKEN3, PARTICLE_CHICKEN4}}},
    {CookieBox,
     {.stages = {PARTICLE_COOKIE_BOX1, PARTICLE_COOKIE_BOX2},
      .alive = PARTICLE_COOKIE_BOX3,
      .dying = PARTICLE_COOKIE_BOX3}},
    {DyeBag,
     {.stages = {PARTICLE_OBSTACLE_FLUID, PARTICLE_OBSTACLE_FLUID, PARTICLE_DYE_BOW},
      .alive = PARTICLE_OBSTACLE_FLUID,
      .dying = PARTICLE_OBSTACLE_FLUID}},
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
