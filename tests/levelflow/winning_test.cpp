#include <nlohmann/json.hpp>

#include <regex>

#include "account/identity/server_service.h"
#include "data/eliminate_data.h"
#include "deriz/manager/eliminate_manager.h"
#include "engine/system/files.h"
#include "features/balloon/hot_air_balloon_scervices.h"
#include "features/chests/chest_services.h"
#include "features/collection/collect_activity_services.h"
#include "features/crown/doubling_individual_competition_services.h"
#include "features/magma/magma_activity_services.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/topics.h"
#include "levelflow/win/won_level.h"
#include "payment/ads/advertising_services.h"
#include "tests/levelflow/level_road.h"
#include "tests/support/full_disk.h"
#include "tests/support/progression.h"

namespace game {
namespace {

using enum GameDataEnum;
using testing::ElementsAre;
using testing::IsEmpty;

struct Winning : testing::Test, LevelRoad {
  Winning() {
    tests::Tune(*this, "StarChestStart", 1);
    WriteAsset("tables/AdStartegy_Local.tsv",
               "page\topenLevel\tCDs\tfrequency\tTheDailyLimit\tEnabled\nat13\t13\t0\t0\t-1\t1\n");
    Begin();
    Reach(12);
    listening = app.messages.AddMsgListener(ProConst::MESSAGE_UPDATE_VICTORY, [this](const EliminateData& win) {
      wins.push_back(win);
      newestAtTheMessage = Get<AllLevelData>().CurrentMaxLevel();
    });
  }
  void Win(int level, int stars, int coins = 0) {
    Enter(level);
    Levels().GameWinned(coins, stars);
  }

  int StarsInChest() const { return Get<StarChestServices>().GetLevelChestNum(); }

  std::vector<EliminateData> wins;
  int newestAtTheMessage = 0;
  Subscription listening;
};

TEST_F(Winning, TheFirstWinUnlocksAndAWorseReplayKeepsTheBest) {
  LogIn();
  Win(12, 2);
  EXPECT_EQ(newestAtTheMessage, 12);
  EXPECT_EQ(Progress(13), LevelData{.Type = LevelBtnType::Unlock});
  EXPECT_EQ(Lives(), 5);
  EXPECT_THAT(Order("user"), testing::HasSubstr(R"("PlayerLevel":13,"PlayerStars":24)"));
  Back();
  EXPECT_FALSE(app.temporary.IsInLevel);

  Win(12, 1);
  EXPECT_EQ(Progress(12).Star, 2);
  EXPECT_EQ(Progress(12).WinNum, 2);
  EXPECT_EQ(Get<AllLevelData>().CurrentMaxLevel(), 13);
  EXPECT_EQ(StarsInChest(), 2);
  ASSERT_EQ(wins.size(), 2);
  EXPECT_TRUE(wins[0].ClearanceNewLevel && wins[0].AddStar == 2);
  EXPECT_TRUE(!wins[1].ClearanceNewLevel && wins[1].AddStar == 0 && wins[1].Star == 1);
}

// Until there is room, the win waits behind a dialog that the back key doesn't close.
TEST(FullDisk, HoldsAWinBackUntilItCanBeSaved) {
  const engine::TemporaryFolder folder;
  StartedRoad road(engine::PlatformKind::Android, ABCDTagEnum::A, folder.path);
  road.Reach(12);
  road.Enter(12);
  const int wins = road.Progress(12).WinNum;
  {
    const tests::FullDisk full;
    road.PlayOut();
    road.Wait(5);
    EXPECT_EQ(road.TextOf("Title"), "Storage full");
    road.Back();
    road.Tap("_GreenButton");
    road.Wait(5);
    EXPECT_EQ(road.TextOf("Title"), "Storage full");
    EXPECT_FALSE(road.Shows("LevelWinUIForm"));
  }
  road.Wait(5);
  EXPECT_TRUE(road.Shows("LevelWinUIForm") && !road.Shows("ConfirmUIForm"));
  EXPECT_EQ(road.Progress(12).WinNum, wins + 1);
  EXPECT_EQ(road.Get<AllLevelData>().CurrentMaxLevel(), 13);
}

TEST_F(Winning, TheReportedLevelIsStoredEvenWithoutAUser) {
  Win(12, 2);
  EXPECT_EQ(app.store.GetObjectData<int>("PlayerLevel"), 13);
}

TEST_F(Winning, APlayedWinKeepsItsMovesLeftAndIsReported) {
  Enter(12);
  PlayOut();
  const int used = app.eliminate.GetInteractionUsedCount();
  EXPECT_THAT(Forms(), ElementsAre("LevelWinUIForm"));
  EXPECT_FALSE(Board().IsWholeInteractionEnabled());
  EXPECT_EQ(Progress(12).RemainingSteps, 20 - used);
  EXPECT_EQ(Progress(12).Score, app.eliminate.Score().score);

  const Details& report = tracked["dungeon_completed"];
  ASSERT_EQ(report.size(), 38);
  EXPECT_THAT((Details{report[0], report[1], report[9], report[10], report[24], report[25], report[27]}),
              ElementsAre("12", "Normal_1", engine::ToText(used), engine::ToText(20 - used), "1", "1",
                          engine::ToText(Progress(12).Star)));
  EXPECT_TRUE(tracked.contains("level_exceed_within14"));
  EXPECT_FALSE(tracked.contains("level_success_reach20_day0"));
  EXPECT_EQ(TimesSent("MESSAGE_FINISH_ELIMINATE_GAME"), 1);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Winning, OpensTheVideosOfTheNewLevelAtOnce) {
  videos.ready = true;
  EXPECT_FALSE(Get<AdvertisingServices>().HasVideo("at13"));
  Win(12, 3);
  EXPECT_TRUE(Get<AdvertisingServices>().HasVideo("at13"));
}

TEST_F(Winning, NoLifeComesBackIfNoneWasTaken) {
  SpendLives(2);
  Give(UNLIMITEDLIFE, 600);
  Win(12, 1);
  EXPECT_EQ(Lives(), 3);
}

TEST_F(Winning, TicksAllFourGoals) {
  drawing = "moves 20  goals Deriz1 3, Deriz2 3, Deriz3 3, Deriz4 3";
  Win(12, 3);
  for (const char* goal : {"Target1", "Target2", "Target3", "Target4"})
    EXPECT_TRUE(Sees(std::string(goal) + "/Show/Tick")) << goal;
}

TEST_F(Winning, NextWaitsForTheStars) {
  Win(12, 3);
  Wait(1.0);
  Tap("Next");
  EXPECT_TRUE(Shows("LevelWinUIForm"));
  Wait(0.3 - 2 / 60.0);
  Tap("Next");
  EXPECT_TRUE(Shows("MainUIForm"));
  EXPECT_FALSE(Shows("LevelWinUIForm"));
  Wait(5);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services_end"), 1) << "the way back ends in the map's pop-ups";
}

TEST_F(Winning, StarsThatWereCutShortDoNotWakeTheNextWinsButtons) {
  Win(12, 3);
  Back();
  Win(13, 3);
  Wait(0.3);
  Tap("Next");
  EXPECT_TRUE(Shows("LevelWinUIForm"));
}

TEST_F(Winning, AMandatoryLevelLeadsStraightToTheNext) {
  Reach(3);
  Levels().EnterMandatoryLevel();
  Settle();
  Levels().GameWinned(0, 0);
  Wait(0.3);
  EXPECT_FALSE(Sees("_Close"));
  Back();
  Tap("Next");
  Settle();
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(app.eliminate.GetLevelBasicInfor().level, 4);
  EXPECT_EQ(TimesSent("Message_Map_return_current_level"), 1);
  EXPECT_EQ(TimesSent("Message_Main_Icon_Services_end"), 0) << "the map is only brought up to date";
}

TEST_F(Winning, OnlyAnUnlockOffersCoinsForAVideoAndALostOneLeavesAWayOn) {
  Reach(22);
  BuildMap();
  videos.ready = true;
  Win(7, 0);
  EXPECT_FALSE(Sees("Buttons/Video"));
  Back();

  Win(22, 0);
  Wait(0.3);
  const int coins = Has(CION) + std::stoi(TextOf("VideoCoins"));
  Tap("Buttons/Video");
  Tap("Next");
  EXPECT_TRUE(Shows("LevelWinUIForm"));
  videos.cancel();
  Tap("Buttons/Video");
  Wait(5);  // It never comes.
  Tap("Buttons/Video");
  videos.finish();
  EXPECT_THAT(videos.shown, ElementsAre("winreward", "winreward", "winreward"));
  EXPECT_THAT(tracked["ad_click_button"], ElementsAre("23", "winreward"));
  EXPECT_EQ(Has(CION), coins);
  Wait(2);
  Tap({100, 900});
  Wait(8);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm", "LevelFrontUIForm"));
}

TEST_F(Winning, ACoinLevelPaysOnceAndFillsNoChest) {
  Reach(kCoins);
  Win(kCoins, 3, 250);
  Levels().GameWinned(250, 3);
  Wait(1);
  EXPECT_EQ(TextOf("Amount"), "250");
  Tap("Collect");
  EXPECT_EQ(Has(CION), 250);
  EXPECT_EQ(StarsInChest(), 0);
  EXPECT_FALSE(app.temporary.IsInLevel);
  Wait(1);
  EXPECT_TRUE(Shows("RewardAnimationUIForm2")) << "the coins fly to the counter";
  Wait(5);
  EXPECT_EQ(Has(CION), 250);
}

TEST_F(Winning, AStageLeavesTheMapsProgressAlone) {
  LogIn();
  const std::string before = Dictionary2String(Get<AllLevelData>().LevelDic());
  OpenStage(3);
  TapPlay();
  PlayOut();
  EXPECT_EQ(Dictionary2String(Get<AllLevelData>().LevelDic()), before);
  EXPECT_EQ(Lives(), 5);
  ASSERT_EQ(wins.size(), 1);
  EXPECT_TRUE(wins[0].ClearanceNewLevel && wins[0].AddStar == 0 && wins[0].Type == LevelBtnEnum::Hard);
  EXPECT_THAT(Order("user"), testing::HasSubstr(R"("PlayerLevel":12,"PlayerStars":22)"));
  EXPECT_EQ(app.store.GetPreferences().GetText(WonLevel::kKey), "") << "the next start would record it again";
  EXPECT_EQ(TextOf("Title"), "Trophy level 3");
  Wait(0.3);
  Tap("Next");
  EXPECT_EQ(TimesSent("Message_Competition_Main_Show"), 1);
}

// Wins a level that was entered with everything at stake that can be, and restarts the game. Returns the whole save.
std::string SavedAfterAWin(bool endsInBonusTime, int level = 12) {
  StartedRoad road;
  road.LogIn();
  road.Reach(level);
  tests::SetLadder(road.context, 2);
  tests::SetCollectEvent(road.context, 1);
  road.Get<WinStreakServices>().JoinActivity();
  road.Get<WinStreakServices>().SetWinStreakCount(4);
  MagmaActivityServices& magma = road.Get<MagmaActivityServices>();
  magma.Open();
  magma.Join();
  magma.MagmaActivityData.level = 3;
  HotAirBalloonData& balloon = road.Get<HotAirBalloonScervices>().HotAirBalloonData;
  balloon.hotAirBalloonEnum = HotAirBalloonEnum::Open;
  balloon.HotAirBalloonLevel = 2;
  auto& crowns = road.Get<DoublingIndividualCompetitionServices>().IndividualCompetitionData;
  crowns.individualCompetitionEnum = IndividualCompetitionEnum::Open;
  crowns.doubling = 2;

  road.Enter(level);
  road.PlayOut([&] { return road.Board().outcome.IsInWinState(); });
  if (!endsInBonusTime) road.PlayOut();
  for (int start = 0; start < 2; ++start) road.app.Afresh();
  EXPECT_FALSE(road.Get<CollectActivityServices>().countOfLostBoard) << "the next win would count that board's pieces";
  EXPECT_THAT(road.Forms(), IsEmpty());
  EXPECT_EQ(road.Lives(), 5);
  // Bonus time adds to the score and to what is collected, and takes its time.
  const std::regex grows(engine::Format(R"(\d{4}-\d\d-\d\dT[\d:.]+Z?|\d{18}|\b{0}#\d+)", level));
  const std::string text = std::regex_replace(engine::ToJson(road.app.store.GetCurrentUserData()), grows, "0");
  nlohmann::json saved = nlohmann::json::parse(text);  // which ignores the order of members
  EXPECT_GT(std::exchange(saved["Data_Collect_Activity"]["Num"], 0), 0);
  saved.erase("Clock_History");
  return saved.dump();
}

TEST(WonLevel, IsWorthTheSameIfTheAppEndsInBonusTime) {
  for (const int level : {12, LevelRoad::kCoins}) EXPECT_EQ(SavedAfterAWin(true, level), SavedAfterAWin(false, level));
}

TEST_F(Winning, NobodyIsAskedToGiveUpAWonLevel) {
  Enter(12);
  Back();
  ASSERT_THAT(Forms(), ElementsAre("LevelQuitUIForm"));
  app.eliminate.GetManager().host.OnBonusTime();
  EXPECT_THAT(Forms(), IsEmpty());
  PlayOut([this] { return Board().outcome.IsInWinState(); });
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
}

TEST_F(Winning, ALevelEndsOnce) {
  deriz::Host& host = app.eliminate.GetManager().host;
  Enter(12);
  ASSERT_TRUE(Levels().EndLevel());
  host.OnBonusTime();
  host.OnGameWinned(0);
  host.OnGameLosed({});
  host.RefreshToMany(5);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_EQ(Progress(12).RemainingSteps, -1);
  EXPECT_EQ(Progress(12).WinNum, 0);

  Levels().Retry(12, deriz::LevelDifficulty::Normal, {});
  Settle();
  Back();
  ASSERT_THAT(Forms(), ElementsAre("LevelQuitUIForm"));
  host.OnGameWinned(0);
  EXPECT_THAT(Forms(), ElementsAre("LevelWinUIForm"));
  EXPECT_FALSE(Levels().EndLevel());
}

}  // namespace
}  // namespace game
