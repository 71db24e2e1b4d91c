#include "account/cloud/cloud_archive_service.h"
#include "account/identity/account.h"
#include "analytics/game_track_data.h"
#include "analytics/reporters/start_game_track.h"
#include "features/win_streak/win_streak_services.h"
#include "frame/constants/topics.h"
#include "frame/dialogs/game_quit_ui_form.h"
#include "frame/native/sdk_utils.h"
#include "frame/test_mode_in_editor.h"
#include "payment/ads/advertising_services.h"
#include "payment/ads/bridge/advertising.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr Topic<> kPing{"ping"};

struct Game : testing::Test, tests::TestApp {};

TEST_F(Game, StartsInItsFirstStepWithAllServicesAndNoError) {
  std::vector<std::string> asked;
  const engine::Hold listening = platform.asked.On([&](std::string_view line) { asked.emplace_back(line); });
  Step();
  const auto names = app.services.Names();
  EXPECT_EQ(names.front(), "ABCDTagServices");
  EXPECT_EQ(names.back(), "ActiveUsersServices");
  EXPECT_THAT(asked, Contains(testing::HasSubstr("closeSplashView")));
  EXPECT_FALSE(app.temporary.IsDebugMode || Get<TestModeInEditor>().testModeInEditor);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Game, ARestartInPlaceReloadsTheServicesButIsNotANewLaunch) {
  Start();
  app.store.GetPreferences().SetText("WinStreak-WinStreakData",
                                     R"({"WinStreakCount":4,"isJoin":true,"EndDateTime":"2099-01-01"})");
  const engine::Ref bridge = Get<Advertising>().adSdk;
  app.Afresh();
  EXPECT_EQ(Get<WinStreakServices>().CurLevel(), 4);
  EXPECT_TRUE(bridge);
  EXPECT_EQ(Get<GameTrackData>().LaunchTimes.Get(), 1);
  EXPECT_TRUE(app.messages.HasListener(ProConst::MESSAGE_FINISH_ELIMINATE_GAME));
}

TEST_F(Game, ARestartEndsListenersTimersAndPoolsButKeepsTheFirstPayDate) {
  StartWithoutForms();
  const engine::LocalTime firstStart = app.time.GetDateTime();
  const Subscription listening = app.messages.AddMsgListener(kPing, [] {});
  app.time.SetTimeout(10, [] { FAIL(); });
  app.pools.Registered("button", "kit/CloseButton");
  Wait(5);

  app.Afresh();
  Wait(10);
  EXPECT_FALSE(listening.Listening());
  EXPECT_THROW(app.pools.TakePrefab("button", scene.root), std::out_of_range);
  EXPECT_NO_THROW(app.pools.TakePrefab("RewardItemShow", app.startGame)) << "the game's own are there before loading";
  EXPECT_EQ(Get<GameTrackData>().PayDateTime.Get(), firstStart);
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(Game, AnnouncesItsEndOnce) {
  Step(3);
  scene.Quit();
  scene.Quit();
  EXPECT_EQ(std::ranges::count(sent, "Message_Update_End_Game"), 1);
}

TEST(InstallCampaign, ComesFromTheBridgeUnlessOneIsStored) {
  for (const auto& [stored, expected] : {std::pair("  ", "native"), std::pair("spring", "spring")}) {
    tests::TestApp game;
    game.phone.utility.campaign = "native";
    game.preferences.Set("campaign_temporary", stored);
    game.Start();
    EXPECT_EQ(game.Get<AdvertisingServices>().Campaign, expected);
  }
}

TEST(TestMode, IsASetting) {
  tests::TestApp game({}, {.testMode = true});
  game.Start();
  EXPECT_TRUE(game.app.temporary.IsDebugMode && game.Get<TestModeInEditor>().testModeInEditor);
}

TEST_F(Game, TheBackKeyOffersToGiveUpOnlyBeyondTheFirstLevels) {
  StartWithoutForms();
  const int mandatory = app.tables.Tunable("MandatoryGame").Consume;
  app.temporary.IsInLevel = true;
  app.temporary.InLevel = mandatory;
  app.ui.ShowUIForms<GameQuitUIForm>();
  Back();
  EXPECT_THAT(Forms(), ElementsAre("GameQuitUIForm"));

  app.temporary.InLevel = mandatory + 1;
  Back();
  EXPECT_THAT(Forms(), IsEmpty());
  Back();
  EXPECT_THAT(Forms(), ElementsAre("LevelQuitUIForm"));
}

}  // namespace
}  // namespace game
