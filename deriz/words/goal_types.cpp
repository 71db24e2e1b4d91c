#include "deriz/words/goal_types.h"

#include <array>

namespace deriz {
namespace {

using enum EliminateItemType;

// The types from `first` to `last` count for `goal`.
struct Merge {
  EliminateItemType goal;
  EliminateItemType first;
  EliminateItemType last = first;
};

constexpr Merge kMerges[] = {
    {Shooter, ShooterUp1, ShooterRight5},
    {Scallop, ScallopFold},
    {DoughNut, DoughNut1},
    {Cookie2, Cookie1},
    {Cookie2, Cookie3},
    {UnderIce, UnderIce1},
    {Letter, Letter1x2, Letter6x3},
    {Locker, Locker1},
    {Locker, Locker2},
    {Linker, LinkListener1},
    {Linker, LinkListener2},
    {ObstacleFive, ObstacleFour, ObstacleOne},
    {Generator3, Generator1, Generator4},
    {Generator3, Generator5},
    {TargetDog, DogBox1, DogBox5},
    {CoverIce1, CoverIce2},
    {CoverGrass, CoverGrass2},
    {DyeOnlyBag, DyeBag},
    {DyeOnlyBag, DyeOnlyBag1, DyeOnlyBag6},
    {GemStone1, GemStone2},
    {GrassPack, GrassPackHorizon1, GrassPackVertical5},
    {Diaper1, Diaper2, Diaper6},
    {MiniGameToyBear, MiniGameToyPanda, MiniGameToyGiftBox},
    {Fish, FishBowlEmpty1, FishBowlWithFish5},
    {ObstacleColor, ObstacleColorRed1, ObstacleColorPupple3},
    {UnderGrass1, UnderGrass2},
    {Coconut1, Coconut2},
    {Coconut1, Coconut3},
    {CandyStripeHard, CandyStripeHardUp, CandyStripeHardRight},
    {CandyStripeSoft, CandyStripeSoftUp, CandyStripeSoftRight},
    {FishBiscuit, FishBiscuitBox, FishBiscuitBoxVertical},
    {WhackAMole, WhackAMoleListener},
    {Penguin, PenguinListener},
    {ChickenTarget, ChickenTargetListener},
    {MilkConveyer, MilkConveyerListener},
};

constexpr auto kGoalOfType = [] {
  std::array<EliminateItemType, kItemTypeCount> goals{};
  for (int type = 0; type < kItemTypeCount; ++type) goals[type] = static_cast<EliminateItemType>(type);
  for (const Merge& merge : kMerges) {
    for (int type = ToInt(merge.first); type <= ToInt(merge.last); ++type) goals[type] = merge.goal;
  }
  return goals;
}();

}  // namespace

EliminateItemType MergeNoNecessaryType(EliminateItemType originType) {
  return IsItemType(ToInt(originType)) ? kGoalOfType[ToInt(originType)] : originType;
}

}  // namespace deriz
