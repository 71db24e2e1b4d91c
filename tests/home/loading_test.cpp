#include "account/identity/account.h"
#include "account/identity/server_service.h"
#include "account/levelupdate/level_updater.h"
#include "backend/halcyra_sdk.h"
#include "engine/sound/mixer.h"
#include "engine/sound/sounds.h"
#include "frame/time/time_mgr.h"
#include "home/loading/loaging_ui_form.h"
#include "home/loading/server_login.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using testing::ElementsAre;
using tests::HomeApp;

TEST(Loading, AFirstStartBringsTheGiftOnceAndOpensTheFirstLevel) {
  engine::TemporaryFolder save;
  for (const char* launches : {"1", "2"}) {
    HomeApp game(save.path);
    game.Start();
    game.Wait(3);
    EXPECT_EQ(game.Saved("EnterGameNum"), launches);
    EXPECT_EQ(game.Saved("GameDataGold"), "2000");
    EXPECT_TRUE(game.app.temporary.IsInLevel);
    EXPECT_EQ(game.app.temporary.InLevel, 1);
    EXPECT_THAT(game.Forms(), testing::IsEmpty());
    EXPECT_THAT(game.errors, testing::IsEmpty());
  }
}

TEST(Loading, TheFirstLevelsMusicIsTheFirstThingThatIsHeard) {
  engine::Mixer mixer;
  tests::TestApp game({.speakers = &mixer});
  bool begun = false;
  const engine::Hold listening =
      game.scene.sounds.played.On([&](std::string_view clip) { begun |= clip.starts_with("deriz/music/"); });
  game.Start();
  std::vector<float> pairs(2 * engine::Mixer::kRate / 60);
  for (int step = 0; step < 180 && !begun; ++step) {
    mixer.Mix(pairs);
    ASSERT_EQ(std::ranges::max(pairs), 0) << "in step " << step;
    game.Step();
  }
  EXPECT_TRUE(begun);
}

TEST(Loading, TheMapComesOnlyAfterTheMandatoryLevels) {
  for (const int newest : {5, 6}) {
    HomeApp game;
    game.StartOnTheMap(newest);
    EXPECT_EQ(game.TimesSent("MainUIForm_Display"), 1);
    EXPECT_EQ(game.app.temporary.IsInLevel, newest == 5);
    EXPECT_EQ(game.Top() == "MainUIForm", newest == 6);
  }
}

TEST(Loading, TheMapDoesntCoverARewardThatComesMeanwhile) {
  HomeApp game;
  game.StartOnTheMap(21);
  game.context.hooks.reload();
  game.app.ui.ShowUIForms("RewardUIForm2");
  game.Wait(4);
  EXPECT_EQ(game.Forms(), (std::vector<std::string>{"MainUIForm", "RewardUIForm2"}));
}

TEST(Loading, SignInIsRetriedUntilItWorksAndThenFetchesTheLaunchDataOnce) {
  HomeApp game;
  game.SetOnline();
  game.network.Order("", "reply v1/userRegister 500 3");
  std::vector<double> attempts;
  const engine::Hold noting = game.network.sent.On([&](const auto& request) {
    if (request->path == "v1/userRegister") attempts.push_back(game.scene.clock.Real());
  });
  game.StartOnTheMap(6);
  game.Wait(5);
  EXPECT_FALSE(game.app.time.AwaitsServer()) << "meanwhile the day begins without it";
  game.Wait(65);

  ASSERT_EQ(attempts.size(), 4u);
  for (size_t i = 1; i < 4; ++i) EXPECT_NEAR(attempts[i] - attempts[i - 1], 11, 1.001);
  EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1);
}

TEST(Loading, LaunchDataWhoseAnswerWasLostIsAskedForAgain) {
  HomeApp game;
  game.SetOnline();
  game.network.Order("", "lose v6/launch 2");
  game.StartOnTheMap(6);
  game.Wait(9);
  EXPECT_FALSE(game.context.time.IsServerTime());
  game.Wait(30);
  EXPECT_TRUE(game.context.time.IsServerTime());
  game.Wait(600);
  EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1);
}

TEST(Loading, ARestartInPlaceAsksForWhatItsOwnLoginHasLost) {
  HomeApp game;
  game.SetOnline();
  game.StartOnTheMap(6);
  for (const char* lost : {"v2/userLogin", "v6/launch"}) {
    game.Wait(5);
    game.TakeRequests();
    game.Order(engine::Format("lose {0}", lost));
    game.context.hooks.reload();
    game.Wait(60);
    EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1) << lost;
  }
}

TEST(Loading, ARunningGameAsksForTheLaunchDataOnceOnEachNewDay) {
  HomeApp game;
  game.SetOnline();
  game.network.Order("", "clock 2026-03-01T12:00");  // The first launch data bring this date, and with it a new day.
  game.StartOnTheMap(6);
  for (int day = 0; day < 3; ++day) {
    game.Wait(90);
    EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1);
    game.scene.clock.Skip(86400);
  }
}

TEST(Loading, TheLaunchWaitsForTheCategoryOnlyIfTheServerKnowsOne) {
  const std::pair<const char*, int> kCases[] = {{R"({"coins":"1"})", 1}, {R"({"userCategory":"A"})", 0}};
  for (const auto& [userData, launchesAtOnce] : kCases) {
    HomeApp game;
    game.StartWithoutForms();
    game.LogIn();
    const auto overriding = game.Get<HalcyraSdk>().UserOverrideData(game.UserId(), userData);
    game.Order("delay v2/userSaveData 5");
    game.Get<ServerLogin>().Start();
    game.Wait(1);
    EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), launchesAtOnce);
    game.Wait(5);
    EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1 - launchesAtOnce);
  }
}

TEST(Loading, TheSignInBeginsBeforeTheHomeFormShows) {
  HomeApp game;
  std::vector<std::string> before;
  game.Start();
  const auto listening =
      game.app.messages.AddMsgListener(ProConst::MAIN_UI_FORM_DISPKAY, [&] { before = game.TakeRequests(); });
  game.Wait(1);
  EXPECT_THAT(before, ElementsAre("v1/userRegister none"));
}

TEST(Loading, ARetryThatFindsThePlayerSignedInStillBringsTheLaunchData) {
  HomeApp game;
  game.StartOnTheMap(6);
  game.LogIn();
  game.TakeRequests();
  game.Wait(30);
  EXPECT_EQ(std::ranges::count(game.TakeRequests(), "v6/launch 200"), 1);
}

// A pack is on offer, and its transfer takes eight seconds. It is missing in the end, which ends the update too.
struct Downloading : testing::Test, HomeApp {
  Downloading() {
    HomeApp::SetOnline();
    WriteAsset("served/levelupdate/1.0.0/version.json", R"([{"version":"1.0.0.1","hash":"0123abcd","length":9}])");
    network.Order("", "publish " + ownAssets.path + "/served");
    HoldBackThePack(8);
    StartOnTheMap(6);
  }
  void HoldBackThePack(int seconds) {
    network.Order("", engine::Format("delay levelupdate/1.0.0/1.0.0.1.levels {0}", seconds));
  }
  void SetOnline(bool online) {
    HomeApp::SetOnline(online);
    Step();
  }
};

TEST_F(Downloading, TheDialogFollowsTheNetworkAndPausesAfterItWasClosed) {
  EXPECT_TRUE(Sees("progressText"));
  EXPECT_EQ(TextOf("progressText"), "Loading: 0%");
  SetOnline(false);
  EXPECT_EQ(Top(), "ConfirmUIForm");
  Wait(0.3);
  Tap("_GreenButton");
  Wait(1.9);
  EXPECT_EQ(Top(), "LoagingUIForm");
  Wait(0.2);
  EXPECT_EQ(Top(), "ConfirmUIForm");
  SetOnline(true);
  EXPECT_EQ(Top(), "LoagingUIForm");

  HoldBackThePack(0);
  Wait(2);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Downloading, OneThatEndsAfterSkipDoesNotLoadASecondTime) {
  SetOnline(false);
  Wait(0.3);
  Tap("_RedButton");
  Wait(3);
  HoldBackThePack(0);
  SetOnline(true);
  Wait(3);
  EXPECT_THAT(logged, testing::Contains("LevelUpdate:云更关卡已暂停。"));
  Get<LevelUpdater>().UnPauseDownload();
  Wait(3);
  EXPECT_THAT(TakeRequests(), testing::Contains("levelupdate/1.0.0/1.0.0.1.levels 404"));
  EXPECT_EQ(Saved("EnterGameNum"), "1");
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Downloading, ASlowOneIsLeftForTheNextStart) {
  SetOnline(false);
  HoldBackThePack(60);
  SetOnline(true);
  Wait(19);
  EXPECT_EQ(Top(), "LoagingUIForm");
  Wait(3);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Downloading, TheWaitingBarStopsShortOfItsEndUntilItIsTold) {
  Get<LevelUpdater>().PauseDownload();
  Wait(1);
  auto& form = *app.ui.GetCurrentShowUIForm<LoagingUIForm>();
  form.StartWaitServer();
  Wait(5);
  EXPECT_EQ(TextOf("progressText"), "50%");
  Wait(6);
  EXPECT_EQ(TextOf("progressText"), "95%");
  form.StopWaitServer();
  EXPECT_EQ(TextOf("progressText"), "100%");

  form.OpenLevelUpdateErrorTips();
  Wait(0.3);
  Tap("_RedButton");
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

}  // namespace
}  // namespace game
