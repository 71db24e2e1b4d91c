#include "levelflow/win/level_win.h"

#include <algorithm>

#include "account/identity/server_service.h"
#include "analytics/game_track_data.h"
#include "analytics/level_report.h"
#include "analytics/tracker_extension.h"
#include "data/all_level_data.h"
#include "deriz/eliminate.h"
#include "features/chests/chest_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/ladder/third_order_activity_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/ranking/leaderboard_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "levelflow/level_entry.h"
#include "levelflow/level_in_play.h"
#include "levelflow/strategy/level_strategy_data.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"
#include "payment/ads/advertising_services.h"

namespace game {
namespace {

constexpr int kFirstDayMilestone = 20;

LevelReport CompletionReport(Context& context, const WonLevel& won, int coinsBefore) {
  LevelReport report(context);
  report.Head().Blank(4).Moves().Blank().Add(won.coins).PreProps().BoosterUses().Add(coinsBefore).Blank(3);
  report.Continues().PlayTimes().Retries().Add(won.stars, context.temporary.IsWatchPreProVideo);
  report.Inventory().Payer().Activity();
  return report;
}

// Whether the events count the level as new.
bool IsNewLevel(Context& context, const WonLevel& won) {
  return won.mode != TemporaryData::kMapLevel || won.level == context.Get<AllLevelData>().CurrentMaxLevel();
}

}  // namespace

WonLevel WonLevel::FromBoard(Context& context) {
  const TemporaryData& run = context.temporary;
  const deriz::ScoreInfo result = context.eliminate.Score();
  return {.level = run.InLevel,
          .mode = run.InLevelType,
          .lifeHeld = run.DepositLife,
          .newest = run.InNewLevel,
          .kind = run.LevelEnum,
          .score = result.score,
          .stars = result.star,
          .coins = context.eliminate.Coins(),
          .movesLeft = context.eliminate.GetInteractionLeftCount()};
}

LevelWin::LevelWin(Context& context, WonLevel level)
    : context(context), won(std::move(level)), coinsBefore(context.inventory.GetData(GameDataEnum::CION)) {
  win.Level = won.level;
  win.Score = won.score;
  win.Star = won.stars;
}

void LevelWin::Secure(Context& context) {
  WonLevel won = WonLevel::FromBoard(context);
  const bool counts = IsNewLevel(context, won);
  won.collected = context.Get<CollectActivityServices>().CountLevel(counts);
  won.report = CompletionReport(context, won, context.inventory.GetData(GameDataEnum::CION)).Details();

  auto together = context.store.Transaction();
  context.store.SaveObjectData(WonLevel::kKey, won);
  context.messages.SendMessage(ProConst::MESSAGE_BONUS_TIME, counts);
  context.Get<ThirdOrderActivityServices>().Secure();
  context.Get<WinStreakServices>().Secure();
  together.Commit();
}

void LevelWin::FinishOnTheMap() {
  RecordOnTheMap();
  if (IsCoinLevel()) {
    ShowCoinForm();
  } else if (auto* form = context.ui.ShowUIForms<LevelWinUIForm>()) {
    form->Init(win.Star, win.Score, opensNext);
  }
  Report();
  ReportNewPlayer();
}

void LevelWin::FinishInTheCompetition() {
  RecordInTheCompetition();
  if (IsCoinLevel()) {
    ShowCoinForm();
  } else if (auto* form = context.ui.ShowUIForms<LevelWinUIForm>()) {
    form->CompetitionInit(/*unlockLevel=*/true);
  }
  Report();
}

// Records the win as if the level were still in play. The save got the entry's stake back when the win was noted, so
// that is staked again first: recording a win returns it.
void LevelWin::FinishUnseen() {
  const TemporaryData before = context.temporary;
  TemporaryData& run = context.Get<LevelInPlay>().data;
  run.InLevel = won.level;
  run.InLevelType = won.mode;
  run.InNewLevel = won.newest;
  run.LevelEnum = won.kind;
  run.DepositLife = won.lifeHeld;
  CollectActivityServices& collection = context.Get<CollectActivityServices>();
  collection.countOfLostBoard = won.collected;

  auto transaction = context.store.Transaction();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_ENTER_GAME, won.newest);
  context.Get<ThirdOrderActivityServices>().Fail();
  context.Get<WinStreakServices>().OnEnterGame(won.newest);
  if (won.mode == TemporaryData::kMapLevel) {
    RecordOnTheMap();
  } else {
    RecordInTheCompetition();
  }
  context.Get<MagmaActivityServices>().SettleUnseenWin();
  transaction.Commit();

  LevelReport(context).AddEach(won.report).Send(ProConst::TRACK_DUNGEON_COMPLETED);
  if (won.mode == TemporaryData::kMapLevel) ReportNewPlayer();
  collection.countOfLostBoard.reset();
  run = before;
}

void LevelWin::RecordOnTheMap() {
  auto transaction = context.store.Transaction();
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
  UploadProgress(/*withStars=*/true);
  context.Get<LeaderboardServices>().UpdateSelf();
  ReturnLife();
  PayCoins();
  ForgetSaved();
  transaction.Commit();
}

void LevelWin::RecordInTheCompetition() {
  auto transaction = context.store.Transaction();
  Count();
  win.ClearanceNewLevel = true;
  win.Type = KindOfStage(context);
  Announce();

  context.Get<StarChestServices>().AddLevelChestNum(0, win.Star);
  context.Get<ThirdOrderActivityServices>().Victory(/*newLevel=*/true);
  context.Get<LeaderboardServices>().UpdateSelf();
  ReturnLife();
  UploadProgress(/*withStars=*/false);
  PayCoins();
  ForgetSaved();
  transaction.Commit();
}

void LevelWin::Count() {
  GameTrackData& counters = context.Get<GameTrackData>();
  counters.ContinueFailTimes.Set(0);
  counters.ContinueWinTimes.Add(1);
  counters.PassLevelTimesDaily.Add(1);
  counters.PassLevelTimes.Add(1);

  TrackerExtension::TrackFinishLevelEvent(context);
  context.Get<WinStreakServices>().OnGameWin(won.newest);
  if (win.Level >= kFirstDayMilestone && counters.InstallFirstDay()) {
    LevelReport(context).Add(win.Level).Send("level_success_reach20_day0");
  }
}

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
  const auto [starsBefore, starsNow] = IsCoinLevel() ? std::pair(0, 0) : std::pair(data.Star, bestStars);
  context.Get<StarChestServices>().AddLevelChestNum(starsBefore, starsNow);
  data.Score = std::max(data.Score, win.Score);
  data.Star = bestStars;
  data.Type = LevelBtnType::Pass;
  ++data.WinNum;

  const int next = win.Level + 1;
  opensNext = progress.GetLevelDic(next) == nullptr;
  if (opensNext) {
    progress.SetLevel(next, LevelData{.Type = LevelBtnType::Unlock});
    context.Get<AdvertisingServices>().SetLevel(next);
  }
  context.Get<ThirdOrderActivityServices>().Victory(opensNext);
  progress.SetLevel(win.Level, data);
  // An upload stores this too, but a player who has never been online makes none.
  context.store.SaveObjectData(AllLevelData::kReportedLevel, progress.CurrentMaxLevel());
}

void LevelWin::UploadProgress(bool withStars) {
  AllLevelData& progress = context.Get<AllLevelData>();
  UserData fields;
  engine::WriteJson(*fields["PlayerLevel"], progress.CurrentMaxLevel());
  if (withStars) engine::WriteJson(*fields["PlayerStars"], progress.GetTotalStars());
  context.Get<ServerService>().UserSaveData(fields, /*isUserData=*/true, /*SaveObjectData=*/true, nullptr);
}

void LevelWin::ReturnLife() {
  if (context.temporary.DepositLife > 0)
    context.inventory.AddData(GameDataEnum::LIFE, 1, "GameWinned", /*sendMessage=*/true);
}

// The counter on the map is told of the coins when they fly in.
void LevelWin::PayCoins() {
  if (IsCoinLevel())
    context.inventory.AddData(GameDataEnum::CION, won.coins, "LevelCoinWinUIForm", /*sendMessage=*/false);
}

void LevelWin::ForgetSaved() { context.store.SaveObjectData(WonLevel::kKey, std::optional<WonLevel>()); }

void LevelWin::ShowCoinForm() {
  if (auto* form = context.ui.ShowUIForms<LevelCoinWinUIForm>()) form->Init(won.coins);
}

void LevelWin::Report() {
  CompletionReport(context, won, coinsBefore).Send(ProConst::TRACK_DUNGEON_COMPLETED);
  context.messages.SendMessage(ProConst::MESSAGE_FINISH_ELIMINATE_GAME, {.Level = win.Level, .IsWin = true});
}

void LevelWin::ReportNewPlayer() {
  if (context.Get<GameTrackData>().InstallDays() > kNewPlayerDays) return;
  LevelReport(context).Add(win.Level).Send("level_exceed_within14");
}

}  // namespace game
