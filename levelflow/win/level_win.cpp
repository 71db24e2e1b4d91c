#include "levelflow/win/level_win.h"

#include <algorithm>

#include "account/identity/server_service.h"
#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "data/all_level_data.h"
#include "data/data_mgr.h"
#include "data/temporary_data.h"
#include "deriz/eliminate.h"
#include "frame/forms/ui_mgr.h"
#include "frame/pro_const.h"
#include "levelflow/eliminate_services.h"
#include "levelflow/strategy/level_strategy_data.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kFirstDayMilestone = 20;

}  // namespace

LevelWin::LevelWin(Context& context, int bonusCount, int receiveStar)
    : context(context), bonusCount(bonusCount), coinsBefore(context.inventory.GetData(GameDataEnum::CION)) {
  const deriz::ScoreInfo result = context.eliminate.Score();
  win.Level = context.temporary.InLevel;
  win.Score = result.score;
  gain.newLevel = context.temporary.InNewLevel;
  win.Star = receiveStar == EliminateServices::kEarnedStars ? result.star : receiveStar;
}

void LevelWin::OnTheMap() {
  auto booking = context.store.Transaction();
  Count();
  AllLevelData& progress = context.Get<AllLevelData>();
  if (const LevelData* best = progress.GetLevelDic(win.Level)) {
    win.AddScore = std::max(win.Score - best->Score, 0);
    win.AddStar = std::max(win.Star - best->Star, 0);
  }
  win.ClearanceNewLevel = win.Level == progress.CurrentMaxLevel();
  win.Type = KindOfMapLevel(context, win.Level);
  Announce();

  SaveProgress();
  SaveOnServer(true);
  Tell(WinMoment::ProgressSaved);
  ReturnLife();
  PayCoins();
  booking.Commit();

  if (IsCoinLevel()) {
    ShowCoinForm();
  } else if (auto* form = context.ui.ShowUIForms<LevelWinUIForm>()) {
    form->Init(win.Star, win.Score, gain.opensNext);
  }
  Report();
  if (context.Get<GameTrackData>().InstallDays() <= kNewPlayerDays) {
    LevelReport(context).Add(win.Level).Send("level_exceed_within14");
  }
}

void LevelWin::InTheCompetition() {
  auto booking = context.store.Transaction();
  Count();
  win.ClearanceNewLevel = true;
  win.Type = KindOfStage(context);
  Announce();

  gain.starsNow = win.Star;
  Tell(WinMoment::StarsKnown);
  gain.opensNext = true;
  Tell(WinMoment::NextLevelKnown);
  Tell(WinMoment::ProgressSaved);
  ReturnLife();
  SaveOnServer(false);
  PayCoins();
  booking.Commit();

  if (IsCoinLevel()) {
    ShowCoinForm();
  } else if (auto* form = context.ui.ShowUIForms<LevelWinUIForm>()) {
    form->CompetitionInit(true);
  }
  Report();
}

void LevelWin::Count() {
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.ContinueFailTimes.Set(0);
  counters.ContinueWinTimes.Add(1);
  counters.PassLevelTimesDaily.Add(1);
  counters.PassLevelTimes.Add(1);

  TrackerExtension::TrackFinishLevelEvent(context);
  Tell(WinMoment::Counted);
  if (win.Level >= kFirstDayMilestone && counters.InstallFirstDay()) {
    LevelReport(context).Add(win.Level).Send("level_success_reach20_day0");
  }
}

void LevelWin::Tell(WinMoment moment) { context.hooks.levelWon(moment, gain); }

void LevelWin::Announce() {
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_VICTORY, win);
  if (win.ClearanceNewLevel) {
    context.messages.SendMessage(ProConst::MESSAGE_UPDATE_LEVEL_STRATEGY_CONSUME, LevelStrategyEndEnum::passThrough);
  }
}

void LevelWin::SaveProgress() {
  AllLevelData& progress = context.Get<AllLevelData>();
  const LevelData* before = progress.GetLevelDic(win.Level);
  LevelData data = before ? *before : LevelData{};

  const int bestStars = std::max(data.Star, win.Star);
  if (!IsCoinLevel()) gain.starsBefore = data.Star, gain.starsNow = bestStars;
  Tell(WinMoment::StarsKnown);
  data.Score = std::max(data.Score, win.Score);
  data.Star = bestStars;
  data.Type = LevelBtnType::Pass;
  ++data.WinNum;

  const int next = win.Level + 1;
  gain.opensNext = progress.GetLevelDic(next) == nullptr;
  if (gain.opensNext) {
    progress.SetLevel(next, LevelData{.Type = LevelBtnType::Unlock});
    context.Get<AdvertisingServices>().SetLevel(next);
  }
  Tell(WinMoment::NextLevelKnown);
  progress.SetLevel(win.Level, data);
  // Here too, since a player who has never been online has no user whose upload would store it.
  context.store.SaveObjectData(AllLevelData::kReportedLevel, progress.CurrentMaxLevel());
}

void LevelWin::SaveOnServer(bool withStars) {
  AllLevelData& progress = context.Get<AllLevelData>();
  UserData fields;
  engine::WriteJson(*fields["PlayerLevel"], progress.CurrentMaxLevel());
  if (withStars) engine::WriteJson(*fields["PlayerStars"], progress.GetTotalStars());
  context.Get<ServerService>().UserSaveData(fields, true, true, nullptr);
}

void LevelWin::ReturnLife() {
  if (context.temporary.DepositLife > 0) context.inventory.AddData(GameDataEnum::LIFE, 1, "GameWinned", true);
}

// The counter on the map learns of them when they fly in.
void LevelWin::PayCoins() {
  if (IsCoinLevel()) context.inventory.AddData(GameDataEnum::CION, bonusCount, "LevelCoinWinUIForm", false);
}

void LevelWin::ShowCoinForm() {
  if (auto* form = context.ui.ShowUIForms<LevelCoinWinUIForm>()) form->Init(bonusCount);
}

void LevelWin::Report() {
  LevelReport report(context);
  report.Head().Blank(4).Moves().Blank().Add(bonusCount).PreProps().BoosterUses().Add(coinsBefore).Blank(3);
  report.Continues().PlayTimes().Retries().Add(win.Star, context.temporary.IsWatchPreProVideo);
  report.Inventory().Payer().Activity().Send(ProConst::TRACK_DUNGEON_COMPLETED);
  context.messages.SendMessage(ProConst::MESSAGE_FINISH_ELIMINATE_GAME, {.Level = win.Level, .IsWin = true});
}

}  // namespace game
