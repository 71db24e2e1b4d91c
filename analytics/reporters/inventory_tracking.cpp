#include "analytics/reporters/inventory_tracking.h"

#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "data/game_data.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "frame/constants/analytics_names.h"

namespace game {
namespace {

using namespace ProConst;
using enum GameDataEnum;

// Some names don't fit their props (the brush counts as a hammer), but the reports are built on them.
constexpr std::pair<GameDataEnum, const char*> kPropEvents[] = {
    {BOMB, TRACK_FRONT_BOMB_CONSUMPTION},         {CUBE, TRACK_FRONT_CUBE_CONSUMPTION},
    {PLANES, TRACK_FRONT_PLANES_CONSUMPTION},     {HAMMER, TRACK_LEVEL_PROP_HAMMER_CONSUMPTION},
    {HORIZ, TRACK_LEVEL_PROP_HAMMER_CONSUMPTION}, {VERT, TRACK_LEVEL_PROP_VERT_CONSUMPTION},
    {DICE, TRACK_LEVEL_PROP_DICE_CONSUMPTION},
};

void ReportChange(Context& context, const GameDataChangedData& change) {
  LevelReport report(context);
  report.Add(engine::EnumName(change.Enum), std::string(change.num > 0 ? "get" : "cost"));
  context.eliminate.HasLevel() ? report.Strategy() : report.Blank();
  report.Add(change.num, change.oldNum, int64_t{change.oldNum} + change.num, change.change_reason);
  context.temporary.IsInLevel ? report.Add(context.temporary.InLevel) : report.NewestLevel();
  report.AlmostWon().Send(TRACK_RESOURCE_CHANGE);
}

void CountCoinsSpent(Context& context, int coins) {
  GameTrackData& counters = context.Get<GameTrackData>();
  auto counting = context.store.Transaction();
  counters.GoldConsumptionSum.Add(coins);
  counters.GoldConsumptionSumDaily.Add(coins);
  counting.Commit();

  const LevelReport total = LevelReport(context).Add(counters.GoldConsumptionSum.Get());
  if (counters.InstallWithin24Hours()) total.Send(TRACK_GOLD_CONSUMPTION_SUM_24_HOURS);
  if (counters.InstallFirstDay()) LevelReport(context).Send("cost_coins_day0");
  if (counters.InstallDays() <= kNewPlayerDays) total.Send("cost_coins_within14");
  LevelReport(context).Add(counters.GoldConsumptionSumDaily.Get()).Send(TRACK_GOLD_CONSUMPTION_SUM_DAILY);
  if (context.temporary.IsInLevel) {
    LevelReport(context).Head().Blank(3).Retries().Add(coins).Coins().Send(TRACK_DUNGEON_EXPEND_COIN);
  }
}

void CountPropUsed(Context& context, const GameDataChangedData& change) {
  GameTrackData& counters = context.Get<GameTrackData>();
  if (change.IsFrontProp()) {
    counters.FrontPropConsumptionSum.Add(1);
    LevelReport(context).Add(counters.FrontPropConsumptionSum.Get()).Send(TRACK_FRONT_PROP_CONSUMPTION_SUM);
  } else if (change.IsLevelProp()) {
    counters.LevelPropConsumptionSum.Add(1);
    const LevelReport total = LevelReport(context).Add(counters.LevelPropConsumptionSum.Get());
    total.Send(TRACK_LEVEL_PROP_CONSUMPTION_SUM);
    if (counters.InstallDays() <= kNewPlayerDays) total.Send("cost_initems_within14");
  }
  for (const auto& [kind, event] : kPropEvents) {
    if (kind == change.Enum) LevelReport(context).Send(event);
  }
}

}  // namespace

void TrackInventoryChange(Context& context, const GameDataChangedData& change) {
  if (change.num != 0 && change.Enum != NORMAL) ReportChange(context, change);
  if (change.num >= 0) return;
  change.Enum == CION ? CountCoinsSpent(context, -change.num) : CountPropUsed(context, change);
}

}  // namespace game
