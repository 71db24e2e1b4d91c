#include "levelflow/strategy/strategy_facts.h"

#include <algorithm>
#include <cmath>

#include "analytics/game_track_data.h"
#include "data/abcd_tag_services.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/sheets/levels.h"
#include "data/temporary_data.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/time/time_mgr.h"
#include "levelflow/level_entry.h"

namespace game {
namespace {

using engine::Format;

constexpr float kCoinsPerPrice = 25000;
constexpr int kMinHeavySpending = 6000;
constexpr float kAlwaysHeavySpending = 12000;

bool Compares(int count, StrategyFacts::Comparison type, int to) {
  if (type == StrategyFacts::Above) return count > to;
  return type == StrategyFacts::Below ? count < to : count == to;
}

// Rises from 0 towards `top`, and is halfway there at the level `middle`.
float Sigmoid(int level, float top, float middle, float steepness) {
  return top / (std::pow(static_cast<float>(level) / middle, -steepness) + 1);
}

int KindForGroup(const Level::Sheet1& row, ABCDTagEnum group) {
  using enum ABCDTagEnum;
  if ((group == A || group == B) && row.ABType != 0) return row.ABType;
  return (group == C || group == D) && row.CDType != 0 ? row.CDType : row.Type;
}

}  // namespace

int StrategyFacts::FailureAllowance(int level) {
  return static_cast<int>(std::floor(Sigmoid(std::max(level, 0), 11.715991f, 244.72572f, 1.118491f) + 1.4775618f)) + 1;
}

int StrategyFacts::ShareOfAllowance(int level, float factor) {
  return static_cast<int>(std::ceil(static_cast<float>(FailureAllowance(level)) * factor));
}

int StrategyFacts::MathC(int level) {
  if (level < 40 || level % 20 != 1) return 0;
  return static_cast<int>(std::floor(Sigmoid(level, 70, 53.8168f, 1.4916f) - 10)) + 1;
}

int StrategyFacts::EnteredLevel() const { return context.temporary.InLevel; }

int StrategyFacts::NewestLevel() const { return context.Get<AllLevelData>().CurrentMaxLevel(); }

bool StrategyFacts::IsLevel(Comparison type, int level) const { return Compares(NewestLevel(), type, level); }

bool StrategyFacts::SignInGame(int day) const {
  return TimeMgr::IsNextDay(context.time.GetDateTime(), engine::AddDays(counters.dateTime, day));
}

bool StrategyFacts::FaildCount(Comparison type, int level, float num) const {
  const int count = ShareOfAllowance(level, num);
  context.scene.log.Info(Format("升降难策略 FaildCount = {0} Count = {1}", FailureAllowance(level), count));
  return Compares(counters.continuityFail, type, count);
}

LevelBtnEnum StrategyFacts::KindOf(int level, bool byTestGroup) const {
  if (context.temporary.InLevelType == TemporaryData::kCompetitionLevel) return KindOfStage(context);
  const auto* row = context.tables.Get<Level::Sheet1>(level);
  if (row == nullptr) return {};
  const bool grouped = byTestGroup && context.scene.devices.platform.kind == engine::PlatformKind::IOS;
  return static_cast<LevelBtnEnum>(grouped ? KindForGroup(*row, context.Get<ABCDTagServices>().GetTagEnum())
                                           : row->Type);
}

bool StrategyFacts::HasEverPaid() const { return context.Get<GameTrackData>().PayTimes.Get() > 0; }

bool StrategyFacts::OptimizePaidUserCoins() const {
  if (!counters.coinConsumption) return false;
  int spent = 0;
  for (const auto& [level, coins] : *counters.coinConsumption) spent += coins;
  const float usual = context.Get<GameTrackData>().PayAmount.Get() / static_cast<float>(NewestLevel()) * kCoinsPerPrice;
  context.scene.log.Info(
      Format("升降难策略 优化付费用户金币 A = {0}  Y = {1} 是否是付费用户{2}", spent, usual, HasEverPaid()));
  return std::min(usual, kAlwaysHeavySpending) < static_cast<float>(spent) && spent > kMinHeavySpending &&
         HasEverPaid();
}

bool StrategyFacts::OutspendsPayWindow() const {
  if (counters.payTotallevel == 0) return false;
  const int expected = (NewestLevel() - counters.paylevel) * (counters.payCion / counters.payTotallevel);
  context.scene.log.Info(Format(
      "<color=red>升降难策略 在付费消耗区间内，每次进入新关卡进行判断 Y:{0} Consumption ：{1} 付费关卡:{2} </color>",
      expected, counters.payConsumption, counters.paylevel));
  return expected < counters.payConsumption;
}

bool StrategyFacts::IsEntriesNum(Comparison type, int num) const {
  return type != Below && Compares(counters.entriesNum, type, num);
}

bool StrategyFacts::SuccessiveVictories(Comparison type, int num) const {
  return type != Below && Compares(counters.continuityWin, type, num);
}

}  // namespace game
