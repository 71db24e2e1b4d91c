#include "deriz/manager/strategy/strategy.h"

#include <algorithm>

#include "deriz/board/cells/spawner.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/strategy/move_report.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/presentation/resources.h"
#include "deriz/words/item_names.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/record.h"

namespace deriz {
namespace {

using engine::EnumName;
using engine::Format;
using Data = EliminateDynamicStrategy;

constexpr float kNoRate = -1;
constexpr std::string_view kSetHeading = "<color=orange>【消除关卡内】设置动态难度：</color>";

struct GearTexts {
  std::string_view failure, reset;
};
constexpr GearTexts kHardTexts = {
    "<color=red>【消除关卡内】升难设置失败，升难档次下标越界 升难档{0} 升难总数{1}</color> （档位需要小于总数值）",
    "<color=red>【消除关卡内】升难档被自动调回{0}</color>"};
constexpr GearTexts kEasyTexts = {
    "<color=red>【消除关卡内】降难设置失败，降难档次下标越界 降难档{0} 降难总数{1}</color>（档位需要小于总数值）",
    "<color=red>【消除关卡内】降难档被自动调回{0}</color>"};
constexpr GearTexts kAlmostWinTexts = {
    "<color=red>【消除关卡内】惜败设置失败，惜败档次下标越界 惜败档{0} 惜败总数{1}</color>（档位需要小于总数值）",
    "<color=red>【消除关卡内】惜败档被自动调回{0}</color>"};

template <class Gear>
const Gear* GearAt(const std::vector<Gear>& gears, int gear) {
  return gear >= 0 && gear < std::ssize(gears) ? &gears[gear] : nullptr;
}

bool SelectsMove(const Data::Segment& segment, const MoveCounter& moves) {
  if (segment.useStepLeft) return moves.LeftInPlay() <= segment.stepLeft;
  if (segment.useStepRate) {
    const float left = static_cast<float>(moves.LeftInPlay()) / static_cast<float>(moves.Total());
    return segment.stepRateEnd <= left && left <= segment.stepRateStart;
  }
  return segment.stepGap >= 0 && moves.Used() >= 1 && moves.Used() % (int64_t{segment.stepGap} + 1) == 0;
}

bool Selects(const Data::Segment& segment, const LevelRun& run) { return SelectsMove(segment, run.moves); }

// The upper limit always admits the last missing piece, however small its share of the goals.
bool Selects(const Data::AlmostWinSegment& segment, const LevelRun& run) {
  const auto total = static_cast<float>(run.targets.TargetTotalCount());
  if (total <= 0) return false;
  const float missing = static_cast<float>(run.targets.TargetCurrentCount()) / total;
  return segment.targetRateEnd <= missing && missing <= std::max(segment.targetRateStart, 1 / total) &&
         SelectsMove(segment, run.moves);
}

template <class Gear>
float GetOneDynamicStrategyOneSegmentRate(const Gear* gear, const LevelRun& run, int distance) {
  if (!gear) return kNoRate;
  for (const auto& segment : gear->segments) {
    if (Selects(segment, run)) return segment.radius >= distance ? segment.rate : kNoRate;
  }
  return kNoRate;
}

}  // namespace

bool Strategy::SetDynamicStrategy(DynamicStrategy type, int gear, const Data* strategyData, const LevelRun* run) {
  settings.dynamicStrategyType = type;
  settings.dynamicStrategyLevel = gear;
  if (strategyData) {
    dynamicStrategyData = *strategyData;
    if (run) Qualify(*run);
  } else {
    log.Info(std::string(kSetHeading) + "未设置热更数据，用本地数据");
  }
  if (dynamicStrategyData) {
    DynamicLog();
  } else {
    log.Info("<color=red>【消除关卡内】设置动态难度：</color> 当前无动态策略数据，可能处在非关卡运行状态!!!");
  }
  return true;
}

void Strategy::BeginLevel(EliminateResource& resources) {
  if (!dynamicStrategyData) {
    const std::string path = Format("settings/{0}.json", EliminateConstant::DynamicStrategyData);
    if (const auto text = resources.GetResource(EliminateConstant::DynamicStrategyData, path).text) {
      log.Guard(path, [&] { dynamicStrategyData = engine::FromJson<Data>(*text); });
    } else {
      log.Error(path + " is missing");
    }
  }
  if (dynamicStrategyData) DynamicLog();
}

void Strategy::DynamicLog() {
  int& gear = settings.dynamicStrategyLevel;
  const auto check = [&](const auto& gears, const GearTexts& texts) {
    if (const auto* chosen = GearAt(gears, gear)) return log.Info(std::string(kSetHeading) + chosen->name);
    log.Info(Format(texts.failure, gear, gears.size()));
    gear = static_cast<int>(gears.size()) - 1;
    log.Info(Format(texts.reset, gear));
  };
  switch (settings.dynamicStrategyType) {
    case DynamicStrategy::Hard:
      return check(dynamicStrategyData->hard, kHardTexts);
    case DynamicStrategy::Easy:
      return check(dynamicStrategyData->easy, kEasyTexts);
    case DynamicStrategy::AlmostWin:
      return check(dynamicStrategyData->almostWin, kAlmostWinTexts);
    case DynamicStrategy::None:
      return log.Info("<color=red>【消除关卡内】默认难度，无升降难</color>");
  }
}

void Strategy::Qualify(const LevelRun& run) {
  if (!dynamicStrategyData) return;
  const StrategyDraws& draws = run.strategyDraws;
  dynamicStrategyData->ResetPropsQualification(
      {.numbers = settings.dynamicStrategyPropNumbers,
       .rate = draws.dynamicStrategyPropGenerateRate,
       .strategyType = settings.dynamicStrategyType,
       .playerType = settings.playerType,
       .subRate = draws.dynamicStrategyPropGenerateSubRate,
       .playerSubType = settings.playerSubType,
       .levelDifficulty = run.difficulty,
       .levelDifficultyRate = draws.dynamicStrategyPropGenerateLevelDifficultyRate,
       .levelNumber = run.number,
       .totalLevelNumber = settings.totalLevelNumber});
}

const PropSegment* Strategy::GetOneDynamicStrategyPropSegment(const LevelRun& run, bool isStartShow) {
  if (!settings.dynamicStrategyPropEnable) {
    if (settings.enableLog) log.Info("<color=red>道具生成策略已被禁止</color>");
    return nullptr;
  }
  if (!dynamicStrategyData) return nullptr;
  if (!isStartShow) {
    const MoveCounter& moves = run.moves;
    return run.planner.JudgeCondition(dynamicStrategyData->props, moves.Used(), moves.Total(), moves.LeftInPlay());
  }
  Qualify(run);
  if (settings.enableLog) LogQualification(run.strategyDraws);
  return nullptr;
}

float Strategy::GetDynamicStrategySpawnSameTypeRate(const LevelRun& run, const EliminateSpawn* spawner) const {
  if (!dynamicStrategyData || settings.dynamicStrategyType == DynamicStrategy::None) return kNoRate;
  const int distance = spawner ? spawner->DistanceToInteractionLine(run.interactionIndex) : 0;
  const auto rateOf = [&](const auto& gears) {
    return GetOneDynamicStrategyOneSegmentRate(GearAt(gears, settings.dynamicStrategyLevel), run, distance);
  };
  switch (settings.dynamicStrategyType) {
    case DynamicStrategy::Hard:
      return rateOf(dynamicStrategyData->hard);
    case DynamicStrategy::Easy:
      return rateOf(dynamicStrategyData->easy);
    case DynamicStrategy::AlmostWin:
      return rateOf(dynamicStrategyData->almostWin);
    default:
      return kNoRate;
  }
}

void Strategy::LogQualification(const StrategyDraws& draws) const {
  std::string text = Format("道具生成策略资格列表(此次关卡随机概率={0}, 用户标签概率={1}, 关卡难度概率={2})：\n",
                            draws.dynamicStrategyPropGenerateRate, draws.dynamicStrategyPropGenerateSubRate,
                            draws.dynamicStrategyPropGenerateLevelDifficultyRate);
  for (const PropSegment& segment : dynamicStrategyData->props) {
    text += Format(segment.isQualified ? "<color=green>{0}</color> 有资格\n" : "<color=red>{0}</color> 没资格\n",
                   segment.name);
  }
  log.Info(text);
}

void Strategy::LogResult(const MoveResult& result) const {
  if (settings.enableLog) log.Info(ReportOf(result) + "\n");
}

void Strategy::LogResults(std::span<const MoveResult> results) const {
  if (!settings.enableLog) return;
  std::string text = "道具生成信息列表：\n";
  for (const MoveResult& result : results) {
    text += Format("第<b>{0}</b>步 执行策略 <b>{1}</b> 预计算状态 <b>{2}</b> 实际生成状态 <b>{3}</b>\n", result.step,
                   result.strategyName, EnumName(result.rehearsalState), EnumName(result.generateState));
  }
  log.Info(text);
}

}  // namespace deriz
