#pragma once

#include <optional>
#include <span>
#include <vector>

#include "deriz/board/level/level_data.h"
#include "deriz/words/goal_types.h"
#include "engine/core/event.h"

namespace deriz {

class MoveCounter;

// The goals of a level and how far they are. Every type that is handed in is merged first, into the type of goal for
// which it counts (`MergeNoNecessaryType`).
//
// A coin goal is different: it counts up, the level can't be lost, and it is won when the moves run out.
class Targets {
 public:
  struct Slot {
    EliminateItemType targetItemType;  // merged
    EliminateItemType iconType;        // as the level names it
    int targetCountDown;               // still to collect; for coins, collected
    int targetPreCountDown = 0;        // pieces on their way to the icon, which are not counted yet
    bool done = false;
  };

  Targets(std::span<const EliminateTargetData> targetData, const MoveCounter& moves);

  // `count` is -1 for a collected piece, positive when something has spread. With `isPreFresh` it is +1 for a piece
  // that takes off and -1 when it has landed.
  void FreshTarget(EliminateItemType itemType, int count, bool isPreFresh);
  // From now on nothing counts.
  void Freeze() { frozen = true; }

  // Whether such pieces are still wanted.
  bool IsTarget(EliminateItemType itemType) const;
  // Pieces in flight are subtracted unless `includePreCount` is set.
  int TargetCount(EliminateItemType itemType, bool includePreCount) const;
  // The sum over all goals, without the pieces in flight.
  int TargetCurrentCount() const;
  int TargetTotalCount() const { return targetTotalCount; }
  std::vector<EliminateItemType> GetTargetItemTypes() const;
  bool ExistCoinTarget() const { return existCoinTarget; }

  // With `isJustState`, pieces in flight count as arrived. These two change nothing: the turn loop ends the level.
  bool IsWinned(bool isJustState) const;
  bool IsLosed() const;

  const std::vector<Slot>& Slots() const { return slots; }
  std::optional<int> SlotOf(EliminateItemType itemType) const;

  // Each gives the number of the slot.
  engine::Event<int> changed;                       // it is still open, or open again
  engine::Event<int, EliminateItemType> completed;  // with the merged type

 private:
  void Count(int index, int change);

  const MoveCounter& moves;
  std::vector<Slot> slots;
  int targetTotalCount = 0;
  bool existCoinTarget = false;
  bool frozen = false;
};

}  // namespace deriz
