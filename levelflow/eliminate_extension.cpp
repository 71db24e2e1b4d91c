#include "levelflow/eliminate_extension.h"

#include "analytics/level_report.h"
#include "data/abcd_tag_services.h"
#include "data/all_level_data.h"
#include "data/map_lands.h"
#include "deriz/eliminate.h"
#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "levelflow/level_in_play.h"
#include "levelflow/strategy/level_strategy_services.h"

namespace game::EliminateExtension {
namespace {

using deriz::DynamicStrategy;

constexpr int kLastLevelWithTrackedMoves = 5;

void ApplyRule(Context& context, const LevelStrategyEnd& rule) {
  using enum DynamicStrategy;
  deriz::Eliminate& eliminate = context.eliminate;
  if (rule.difficulty == LevelStrategyEnd::kStrongestEasing) {
    eliminate.SetDynamicStrategy(None, 0);
    eliminate.SetDynamicStrategyPropNumber(1);
    context.scene.log.Info("开启超级降难");
  } else {
    eliminate.SetDynamicStrategy(rule.dynamicStrategy, rule.difficulty);
    eliminate.ResetDynamicStrategyPropNumber();
  }
  const char* direction = rule.dynamicStrategy == Easy ? "fall" : rule.dynamicStrategy == Hard ? "rise" : "";
  OnStrategyGame(context, direction, rule.difficulty);
}

void TrackEarlyMove(Context& context) {
  const int level = context.temporary.InLevel;
  if (level > kLastLevelWithTrackedMoves) return;
  LevelReport(context)
      .Add(level, context.eliminate.GetInteractionUsedCount())
      .Send(ProConst::TRACK_ELIMINATE_USE_STEPS);
}

void TrackEntry(Context& context, int level, deriz::LevelDifficulty difficulty) {
  if (level == 1) {
    const auto secondsSinceStart = static_cast<float>(context.scene.clock.Real());
    LevelReport(context).Add(secondsSinceStart).Send(ProConst::TRACK_FIRST_LOADINGTIME_MORE_N_SECONDS);
  }
  LevelReport(context).Add(level).Send(ProConst::TRACK_ENTER_LEVEL);

  // At this moment the props are still those of the previous entry.
  LevelReport entry(context);
  entry.Head(level, difficulty).Blank(3).PreProps().PlayTimes().Retries().Add(context.temporary.IsWatchPreProVideo);
  entry.Coins().Inventory().Payer().Activity();
  // If this entry has used its rule up, `LevelStrategy` may turn on another, or the same again.
  const int gear = context.Get<LevelStrategyServices>().LevelStrategy().difficulty;
  entry.Add(gear == LevelStrategyEnd::kStrongestEasing ? "super_lower_0" : "").Send(ProConst::TRACK_ENTER_DUNGEON);
}

}  // namespace

void PlayerSubType(Context& context) {
  context.eliminate.SetPlayerSubType(static_cast<deriz::PlayerType>(context.Get<ABCDTagServices>().GetTagEnum()));
}

deriz::LoadingState ShowDidorEzir(Context& context, int level, int times, deriz::LevelDifficulty levelDifficulty) {
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.ResetUseInProCount();
  PlayerSubType(context);
  context.eliminate.SetBackground(LandOf(context.tables, level).Backdrop);
  const deriz::LoadingState code = context.eliminate.Show(level, times, levelDifficulty);
  if (code != deriz::LoadingState::OK) return code;
  run.IsInLevel = true;

  const LevelStrategyEnd& rule = context.Get<LevelStrategyServices>().LevelStrategy();
  const bool applies = rule.Active() && level == context.Get<AllLevelData>().CurrentMaxLevel();
  ApplyRule(context, applies ? rule : LevelStrategyEnd{});
  if (run.InNewLevel) {
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::enter);
  }

  context.eliminate.AddOnOneInteractionDoneListener([&context] { TrackEarlyMove(context); });
  TrackEntry(context, level, levelDifficulty);
  return code;
}

void OnStrategyGame(Context& context, std::string_view riseOrFall, int strategy) {
  LevelReport(context).Add(context.temporary.InLevel, riseOrFall, strategy).Send(ProConst::TRACK_DUNGEON_STRATEGY);
}

void SetDidorEzirPreProps(Context& context, const LevelProps& props, bool watched) {
  context.eliminate.SetPreProps(props.prePropTypesList, watched, props.activityPropSendShowStyle, props.activityProps);
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.IsWatchPreProVideo = watched;
  run.UpdatePreProState(props.prePropTypesList);
}

}  // namespace game::EliminateExtension
