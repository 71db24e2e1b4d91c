#include "deriz/manager/targets.h"

#include <algorithm>

#include "deriz/manager/move_counter.h"

namespace deriz {

Targets::Targets(std::span<const EliminateTargetData> targetData, const MoveCounter& moves) : moves(moves) {
  for (const auto& [type, count] : targetData) {
    slots.push_back({MergeNoNecessaryType(type), type, count});
    targetTotalCount += count;
    existCoinTarget |= type == EliminateItemType::Coin;
  }
}

void Targets::FreshTarget(EliminateItemType itemType, int count, bool isPreFresh) {
  if (frozen) return;
  const EliminateItemType goal = MergeNoNecessaryType(itemType);
  if (isPreFresh) {
    if (const auto index = SlotOf(goal); index && goal != EliminateItemType::Coin)
      slots[*index].targetPreCountDown += count;
    return;
  }
  for (int index = 0; index < std::ssize(slots); ++index) {
    if (slots[index].targetItemType == goal) Count(index, count);
  }
}

void Targets::Count(int index, int change) {
  Slot& slot = slots[index];
  slot.targetCountDown = slot.targetItemType == EliminateItemType::Coin ? slot.targetCountDown - change
                                                                        : std::max(slot.targetCountDown + change, 0);
  if (slot.targetItemType == EliminateItemType::Coin || slot.targetCountDown > 0) {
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
    return slot.targetItemType == goal && (goal == EliminateItemType::Coin || slot.targetCountDown > 0);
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
