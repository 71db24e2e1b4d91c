#include "levelflow/strategy/low_difficulty_level_optimization_services.h"

#include <optional>

#include "data/abcd_tag_services.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/level_kind.h"
#include "data/sheets/levels.h"
#include "data/table_rules.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace game {
namespace {

constexpr int kNeverWon = -1;

void LogEasing(const Context& context, std::string_view pattern, const auto&... arguments) {
  context.scene.log.Info("低难度水平优化 " + engine::Format(pattern, arguments...));
}

// The moves left at the last wins of these levels; one that was never won counts as the average of the others.
int MovesLeft(AllLevelData& progress, int first, int last) {
  int sum = 0, unmeasured = 0;
  for (int level = first; level <= last; ++level) {
    const int left = progress.GetRemainingSteps(level);
    if (left == kNeverWon) {
      ++unmeasured;
    } else {
      sum += left;
    }
  }
  return sum == 0 ? 0 : sum + sum / (last - first + 1 - unmeasured) * unmeasured;
}

}  // namespace

auto LowDifficultyLevelOptimizationServices::GetStep(int lv) -> Adjustment {
  const ABCDTagEnum group = context.Get<ABCDTagServices>().GetTagEnum();
  if (group == ABCDTagEnum::B || group == ABCDTagEnum::D) {
    LogEasing(context, "BD线不开启");
    return {};
  }
  const auto* level = context.tables.Get<Level::Sheet1>(lv);
  if (level == nullptr || static_cast<LevelBtnEnum>(level->Type) == LevelBtnEnum::GoldLevels) return {};

  for (const Rule& rule : context.tables.GetList<Rule>()) {
    if (!Covers(rule, lv)) continue;
    const int measure = MovesLeft(context.Get<AllLevelData>(), rule.level[0], rule.level[1]);
    if (measure == 0) {
      LogEasing(context, "全部步数为0 返回空");
      return {};
    }
    if (!Fits(rule, measure, level->Type)) continue;
    LogEasing(context, "{0}  步数：{1}", rule.id, measure);
    return {rule.Step, static_cast<deriz::PlayerType>(rule.Branch)};
  }
  return {};
}

bool LowDifficultyLevelOptimizationServices::Covers(const Rule& rule, int lv) const {
  if (rule.level.size() < 2 || rule.Startlevel.size() < 2) {
    context.scene.log.Error(engine::Format("row {0} of {1} lacks a range of levels", rule.id, Rule::kSheet));
    return false;
  }
  const int first = rule.Startlevel[0], last = rule.Startlevel[1];
  if (first <= lv && lv <= last) return true;
  LogEasing(context, "{0} 关卡失败  最小关卡：{1} 最大关卡：{2} 当前关卡：{3}", rule.id, first, last, lv);
  return false;
}

bool LowDifficultyLevelOptimizationServices::Fits(const Rule& rule, int measure, int levelType) const {
  bool fits = true;
  for (const std::string& condition : rule.JudgingConditions) {
    if (JudgingConditions(condition, measure)) continue;
    LogEasing(context, "失败 {0}  步数：{1}  JudgingConditions失败 ", rule.id, measure);
    fits = false;
  }
  if (context.scene.devices.platform.kind == engine::PlatformKind::Android && rule.Type != levelType) {
    LogEasing(context, "失败 {0}  步数：{1}  关卡标签失败 {2}", rule.id, measure, levelType);
    fits = false;
  }
  return fits;
}

bool LowDifficultyLevelOptimizationServices::JudgingConditions(std::string_view str, int maxNum) const {
  bool holds = false;
  context.scene.log.Guard(Rule::kSheet, [&] { holds = ConditionHolds(str, maxNum); });
  return holds;
}

}  // namespace game
