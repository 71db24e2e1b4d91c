#include "deriz/manager/strategy/planner.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr int kPlainMatchesBeforeASwap = 100;
constexpr int kBonusTimeRehearsals = 50;
constexpr int kBonusTimeDepth = 2;
constexpr int kIdleRehearsalCost = 10;
constexpr float kMaxCount = 1'000'000;

int Truncated(float value) { return static_cast<int>(std::clamp(value, -kMaxCount, kMaxCount)); }
int FloatToInt(float value) { return Truncated(value + 0.01f); }

bool Allows(const Ranges& ranges, float value) { return ranges.empty() || InRanges(ranges, value); }

GenerateState Reached(const MatchCounts& wanted, const MatchCounts& made) {
  using enum PlanReach;
  if (wanted.Props() > 0) {
    const bool all = std::equal(made.begin(), made.begin() + kPropKinds, wanted.begin(), std::greater_equal());
    return all ? Whole : made.Props() > 0 ? Part : None;
  }
  if (wanted.Plain() < 1 || made.Plain() == 0) return None;
  return made.Plain() >= wanted.Plain() ? Whole : Part;
}

}  // namespace

void Planner::Log(const std::string& text) const {
  if (run.settings.enableLog) run.scene.log.Info(text);
}

// Choosing a segment.

void Planner::RecordTargetCounts(bool isStart) {
  if (isStart) work = {};
  work.ComputeTargetCurrentCount(run.Page(), run.targets, run.moves.Left());
  Log(work.Text());
}

const PropSegment* Planner::JudgeCondition(std::span<const PropSegment> propSegments, int interactionUsedCount,
                                           int interactionTotalCount, int interactionLeftCount) const {
  const auto found = std::ranges::find_if(propSegments, [&](const PropSegment& segment) {
    return segment.isQualified && IsEnoughStepNotGenerateProp(segment) &&
           Fits(segment.condition, interactionUsedCount, interactionTotalCount, interactionLeftCount);
  });
  return found == propSegments.end() ? nullptr : &*found;
}

bool Planner::Fits(const PropSegment::Condition& condition, int used, int total, int left) const {
  if (condition.targetAdvanceStep >= 1) {
    if (used < condition.targetAdvanceStep) return false;
    const auto advance = static_cast<float>(work.Advance(condition.targetAdvanceStep));
    if (!Allows(condition.targetAdvanceRate, advance / static_cast<float>(work.Base()))) return false;
    if (!Allows(condition.targetAdvanceNumber, advance)) return false;
  }
  return Allows(condition.targetRates, work.ShareDone()) &&
         Allows(condition.targetLeftNumbers, static_cast<float>(work.Now())) &&
         Allows(condition.stepRates, static_cast<float>(used) / static_cast<float>(total)) &&
         (condition.stepGap < 1 || used % (int64_t{condition.stepGap} + 1) == 0) &&
         Allows(condition.stepLeft, static_cast<float>(left));
}

bool Planner::IsEnoughStepNotGenerateProp(const PropSegment& segment) const {
  return std::ranges::equal(notGenerateSteps, segment.condition.notGenerateSteps, std::greater_equal());
}

// The budget of a move.

void Planner::ResetInfor(const PropSegment* segment, bool isStart) {
  cascade = swap = {};
  enable = run.outcome.IsInWinState() || segment;
  if (run.outcome.IsInWinState()) {
    swap.counts.back() = kPlainMatchesBeforeASwap;
    roundExcuteTimes = kBonusTimeRehearsals;
    roundExcuteDepth = kBonusTimeDepth;
  } else if (segment) {
    TakeBudgetOf(*segment);
    Log("<color=orange>策略 " + segment->name + "</color>");
  } else {
    ClearAllDynamicPath();
    roundExcuteTimes = roundExcuteDepth = -1;
    Log("<color=gray>无策略</color>");
  }
  ResetState(segment);
  for (int& steps : notGenerateSteps) steps = isStart ? 0 : steps + 1;
}

void Planner::TakeBudgetOf(const PropSegment& segment) {
  const PropSegment::Generate& generate = segment.generate;
  const auto draw = [&](const Range<float>& range) {
    return std::max(run.random.Whole(FloatToInt(range[0]), FloatToInt(range[1]) + 1), 0);
  };
  for (int kind = 0; kind < kPropKinds; ++kind) cascade.counts[kind] = draw(generate.cascade.ranges[kind]);
  cascade.counts.back() = draw(generate.derizRange);
  cascade.gathers = GathersOf(generate.cascade);
  for (int kind = 0; kind < kPropKinds; ++kind) swap.counts[kind] = draw(generate.inter.ranges[kind]);
  swap.counts.back() = kPlainMatchesBeforeASwap;
  swap.gathers = GathersOf(generate.inter);

  roundExcuteTimes = Truncated(run.random.Real(generate.times[0], generate.times[1]));
  roundExcuteDepth = Truncated(run.random.Real(generate.depth[0], generate.depth[1]));
  if (segment.condition.clearNotGenerateStepCount) notGenerateSteps = {};
}

void Planner::ResetState(const PropSegment* segment) {
  originCounts = cascade.counts;
  generateCounts = {};
  segmentName = segment ? std::optional(segment->name) : std::nullopt;
  rehearsalState = RehearsalState::None;
}

// The plan.

void Planner::Rehearsal() {
  if (!enable || !run.IsOpen()) return;
  roundExcuteTimes = std::max(roundExcuteTimes - 1, 0);
  if (run.tutorial.ShouldTutoral() || roundExcuteTimes == 0) return ClearAllDynamicPath();

  SimulatedPage page(run.Page(), run.random, IDCounter);
  Stages stages(page, cascade, swap);
  stages.Run(roundExcuteDepth, run.outcome.IsInWinState());
  if (stages.WasIdle()) roundExcuteTimes = std::max(roundExcuteTimes - kIdleRehearsalCost, 0);
  page.WritePlan();
  isCleared = false;

  const bool some = stages.propShapes >= 1 || (stages.plainShapes >= 1 && originCounts.Plain() >= 1);
  const RehearsalState reached = stages.IsWhole() ? PlanReach::Whole : some ? PlanReach::Part : PlanReach::None;
  rehearsalState = std::max(rehearsalState, reached);
}

void Planner::ClearAllDynamicPath() {
  if (!std::exchange(isCleared, true)) ClearPlan(run.Page());
}

void Planner::ClearDestroyedItemID(const EliminateItem& destroyedItem) {
  if (!isCleared && destroyedItem.GetItemLayer() == EliminateLayer::Middle) {
    run.Page().RemoveDynamicStrategyItemID(destroyedItem.dynamicStrategyID);
  }
}

ShapeState Planner::JudgeShape(const EliminateReactInfo& shapeResult) const {
  if (!enable) return SHAPE_STATE_OK;
  const DerizInfor* planned = nullptr;
  CellSet matched;
  for (const auto& item : shapeResult.derizItems) {
    const EliminateGrid& grid = *item->GetContainGrid();
    matched.Add(grid.At());
    const DerizInfor* first = grid.plan.GetDynamicStrategySyntheticPropDerizInfor();
    if (first && planned && first->planNumber != planned->planNumber) return SHAPE_STATE_DISCARD;
    if (first) planned = first;
  }
  if (!planned) return SHAPE_STATE_DISCARD;

  const EliminateItemType colour = shapeResult.derizItems.front()->GetItemType();
  if (colour != planned->derizType) return SHAPE_STATE_WRONG;
  for (const Coord at : planned->cells - matched) {
    const EliminateItem* other = run.Page().GetGrids()[at]->GetDerizItem();
    if (other && !other->IsItemBusy() && other->GetItemType() != colour) return SHAPE_STATE_WRONG;
  }
  const bool isThePlanned = planned->cells.HasAll(matched) && shapeResult.syntheticType == planned->syntheticType;
  return isThePlanned ? SHAPE_STATE_OK : SHAPE_STATE_DISCARD;
}

// What became of the plan.

void Planner::ChangePropCount(EliminateItemType propType, int count) {
  if (!IsSpecialType(propType)) return;
  const int kind = FamilyMaking(propType);
  cascade.counts[kind] = std::max(cascade.counts[kind] + count, 0);
  notGenerateSteps[kind] = 0;
  ++generateCounts[kind];
}

void Planner::ChangeDerizCount() {
  cascade.counts.back() = std::max(cascade.counts.Plain() - 1, 0);
  ++generateCounts.back();
}

int Planner::GetPropCount(EliminateItemType propType) const {
  return IsSpecialType(propType) ? cascade.counts[FamilyMaking(propType)] : 0;
}

std::optional<MoveResult> Planner::GetRoundExecuteState() const {
  if (!enable || !segmentName) return std::nullopt;
  MoveResult result{.strategyName = *segmentName,
                    .rehearsalState = rehearsalState,
                    .generateState = Reached(originCounts, generateCounts),
                    .generateExchangeNumber = generateCounts[kBallFamily],
                    .generateBombNumber = generateCounts[kBombFamily],
                    .generateHorizonNumber = generateCounts[kHorizonFamily],
                    .generateVerticalNumber = generateCounts[kVerticalFamily],
                    .generateMissileNumber = generateCounts[kMissileFamily],
                    .derizNumber = generateCounts.Plain()};

  const auto anyWanted = [&](int first, int last) {
    return std::any_of(originCounts.begin() + first, originCounts.begin() + last + 1,
                       [](int count) { return count > 0; });
  };
  for (int kind = 0; kind < kPropKinds; ++kind) {
    if (generateCounts[kind] == 0) continue;
    result.generateAdvanced |= !anyWanted(0, kind);
    result.generateExceed |= generateCounts[kind] > originCounts[kind];
    result.generateLower |= kind != kBallFamily && !anyWanted(kind, kPropKinds - 1);
  }
  return result;
}

}  // namespace deriz
