#pragma once

#include <optional>

#include "deriz/manager/strategy/stages.h"
#include "deriz/manager/strategy/target_work.h"
#include "deriz/rules/rule_host.h"

namespace deriz {

class LevelRun;

// Colours the coming pieces so that a move brings the matches that its segment asks for. It rehearses the cascade on a
// copy of the page and writes the outcome onto the real one, which follows it by its own rules: spawners make what is
// queued, and a cell lets in only the piece that it expects. When the board strays, the planner rehearses again.
class DynamicStrategyGeneratePropInfor {
 public:
  explicit DynamicStrategyGeneratePropInfor(LevelRun& run) : run(run) {}

  // The course of a move: the work is noted, a segment chosen and the budget set; then come rehearsals, news from the
  // board, and the result.
  void RecordTargetCounts(bool isStart);
  const PropSegment* JudgeCondition(std::span<const PropSegment> propSegments, int interactionUsedCount,
                                    int interactionTotalCount, int interactionLeftCount) const;
  // Without a segment nothing is planned, except in bonus time.
  void ResetInfor(const PropSegment* segment, bool isStart);
  void Rehearsal();
  ShapeState JudgeShape(const EliminateReactInfo& shapeResult) const;
  // Call it when a special piece was made. `count` is added to the number that is still wanted.
  void ChangePropCount(EliminateItemType propType, int count);
  void ChangeDerizCount();
  void ClearDestroyedItemID(const EliminateItem& destroyedItem);
  // Returns nothing for a move without a segment. The caller sets `step`.
  std::optional<MoveResult> GetRoundExecuteState() const;

  bool IsEnabled() const { return enable; }
  std::string GetSegmentName() const { return segmentName.value_or(""); }
  // How many of these the cascade has yet to make.
  int GetPropCount(EliminateItemType propType) const;
  int RehearsalsLeft() const { return roundExcuteTimes; }

  WorkHistory work;

 private:
  bool Fits(const PropSegment::Condition& condition, int used, int total, int left) const;
  bool IsEnoughStepNotGenerateProp(const PropSegment& segment) const;
  void TakeBudgetOf(const PropSegment& segment);
  void ResetState(const PropSegment* segment);
  void ClearAllDynamicPath();
  void Log(const std::string& text) const;

  LevelRun& run;
  bool enable = false;
  std::optional<std::string> segmentName;  // of the segment in force
  Order cascade, swap;
  MatchCounts originCounts{};      // what the cascade was to make
  MatchCounts generateCounts{};    // what it has made
  ByKind<int> notGenerateSteps{};  // moves since the last of each kind
  int roundExcuteTimes = -1;       // rehearsals that the move may still have
  int roundExcuteDepth = -1;       // stages of each
  RehearsalState rehearsalState = RehearsalState::None;
  bool isCleared = true;  // the board carries no plan
  int IDCounter = 0;
};

using Planner = DynamicStrategyGeneratePropInfor;

}  // namespace deriz
