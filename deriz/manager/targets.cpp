#include "deriz/manager/targets.h"

#include <algorithm>
#include <array>

#include "deriz/manager/move_counter.h"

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

Targets::Targets(std::span<const EliminateTargetData> targetData, const MoveCounter& moves) : moves(moves) {
  for (const auto& [type, count] : targetData) {
    slots.push_back({MergeNoNecessaryType(type), type, count});
    targetTotalCount += count;
    existCoinTarget |= type == Coin;
  }
}

void Targets::FreshTarget(EliminateItemType itemType, int count, bool isPreFresh) {
  if (frozen) return;
  const EliminateItemType goal = MergeNoNecessaryType(itemType);
  if (isPreFresh) {
    if (const auto index = SlotOf(goal); index && goal != Coin) slots[*index].targetPreCountDown += count;
    return;
  }
  for (int index = 0; index < std::ssize(slots); ++index) {
    if (slots[index].targetItemType == goal) Count(index, count);
  }
}

void Targets::Count(int index, int change) {
  Slot& slot = slots[index];
  slot.targetCountDown =
      slot.targetItemType == Coin ? slot.targetCountDown - change : std::max(slot.targetCountDown + change, 0);
  if (slot.targetItemType == Coin || slot.targetCountDown > 0) {
    slot.done = false;
    changed.Raise(index);
  } else if (!slot.done) {
    slot.done = true;
    completed.Raise(index, slot.targetItemType);
  }
}

bool Targets::IsTarget(EliminateItemType itemType) const {
  const EliminateItemType goal = MergeNoNecessaryType(itemType);
  return std::ranges::any_of(slots, [&](const Slot& slot) {
    return slot.targetItemType == goal && (goal == Coin || slot.targetCountDown > 0);
  });
}

int Targets::TargetCount(EliminateItemType itemType, bool includePreCount) const {
  const auto index = SlotOf(itemType);
  if (!index) return 0;
  return slots[*index].targetCountDown - (includePreCount ? 0 : slots[*index].targetPreCountDown);
}

int Targets::TargetCurrentCount() const {
  int sum = 0;
  for (const Slot& slot : slots) sum += slot.targetCountDown - slot.targetPreCountDown;
  return sum;
}

std::vector<EliminateItemType> Targets::GetTargetItemTypes() const {
  std::vector<EliminateItemType> types;
  for (const Slot& slot : slots) types.push_back(slot.targetItemType);
  return types;
}

bool Targets::IsWinned(bool isJustState) const {
  if (existCoinTarget) return moves.Left() <= 0;
  return std::ranges::all_of(
      slots, [&](const Slot& slot) { return slot.targetCountDown <= (isJustState ? slot.targetPreCountDown : 0); });
}

bool Targets::IsLosed() const { return moves.Left() < 1 && !existCoinTarget; }

std::optional<int> Targets::SlotOf(EliminateItemType itemType) const {
  const auto found = std::ranges::find(slots, MergeNoNecessaryType(itemType), &Slot::targetItemType);
  if (found == slots.end()) return std::nullopt;
  return static_cast<int>(found - slots.begin());
}

}  // namespace deriz
