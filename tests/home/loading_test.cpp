#include "account/account.h"
#include "account/level_updater.h"
#include "account/server_service.h"
#include "home/loading/loaging_ui_form.h"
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

TEST(Loading, TheMapComesOnlyAfterTheMandatoryLevels) {
  for (const int newest : {5, 6}) {
    HomeApp game;
    game.StartOnTheMap(newest);
    EXPECT_EQ(game.TimesSent("MainUIForm_Display"), 1);
    EXPECT_EQ(game.app.temporary.IsInLevel, newest == 5);
    EXPECT_EQ(game.Top() == "MainUIForm", newest == 6);
  }
}

struct FlakyAccount : Account {
  using Account::Account;
  void MakeTheFirstLogin(LoginDone done) override {
    attempts.push_back(context.scene.clock.Real());
    UserInfo user;
    user.UserData = userData;
    attempts.size() < 4 ? done(kNoConnection, std::nullopt) : done(kServerOk, user);
  }
  bool IsServerLogin() override { return signedInElsewhere; }

  std::vector<double> attempts;
  std::string userData;
  bool signedInElsewhere = false;
};

struct CountingServer : ServerService {
  using ServerService::ServerService;
  void FirstStartLaunch(std::function<void()>) override { ++launches; }
  void UserSaveCategory(std::function<void(bool)> onCompleted) override { categorySaved = std::move(onCompleted); }

  int launches = 0;
  std::function<void(bool)> categorySaved;
};

TEST(Loading, SignInIsRetriedUntilItWorksAndThenFetchesTheLaunchDataOnce) {
  const struct {
    const char* userData;
    int launchesAtOnce, launchesInTheEnd;
  } kCases[] = {{R"({"coins":"1"})", 1, 1}, {R"({"userCategory":"A"})", 0, 1}, {"", 0, 0}};
  for (const auto& [userData, launchesAtOnce, launchesInTheEnd] : kCases) {
    HomeApp game;
    auto& account = game.Double<Account, FlakyAccount>();
    auto& server = game.Double<ServerService, CountingServer>();
    account.userData = userData;
    game.StartOnTheMap(6);
    game.Wait(70);

    ASSERT_EQ(account.attempts.size(), 4u);
    for (size_t i = 1; i < 4; ++i) EXPECT_NEAR(account.attempts[i] - account.attempts[i - 1], 11, 1.001);
    EXPECT_EQ(server.launches, launchesAtOnce);
    if (server.categorySaved) server.categorySaved(false);
    EXPECT_EQ(server.launches, launchesInTheEnd);
  }
}

TEST(Loading, TheSignInBeginsBeforeTheHomeFormShows) {
  HomeApp game;
  auto& account = game.Double<Account, FlakyAccount>();
  size_t attemptsBefore = 0;
  game.Start();
  const auto listening = game.app.messages.AddMsgListener(ProConst::MAIN_UI_FORM_DISPKAY,
                                                          [&] { attemptsBefore = account.attempts.size(); });
  game.Wait(1);
  EXPECT_EQ(attemptsBefore, 1u);
}

TEST(Loading, ARetryThatFindsThePlayerSignedInDoesNothing) {
  HomeApp game;
  auto& account = game.Double<Account, FlakyAccount>();
  game.StartOnTheMap(6);
  account.signedInElsewhere = true;
  game.Wait(30);
  EXPECT_EQ(account.attempts.size(), 1u);
}

struct SlowUpdater : LevelUpdater {
  using LevelUpdater::LevelUpdater;
  void CheckLevelUpdate(Checked checked, int) override { checked("", {LevelUpdateHeader{}}); }
  void StartLevelUpdate(const std::vector<LevelUpdateHeader>&, std::function<void(float)>, Finished done) override {
    finish = std::move(done);
  }
  void PauseDownload() override { paused = true; }

  Finished finish;
  bool paused = false;
};

struct Downloading : testing::Test, HomeApp {
  Downloading() {
    platform.reachability = engine::Reachability::Local;
    StartOnTheMap(6);
  }
  void SetOnline(bool online) {
    platform.reachability = online ? engine::Reachability::Local : engine::Reachability::None;
    Step();
  }

  SlowUpdater& updater = Double<LevelUpdater, SlowUpdater>();
};

TEST_F(Downloading, TheDialogFollowsTheNetworkAndPausesAfterItWasClosed) {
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

  updater.finish("the disk is full");
  Wait(1);
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Downloading, OneThatEndsAfterSkipDoesNotLoadASecondTime) {
  SetOnline(false);
  Wait(0.3);
  Tap("_RedButton");
  EXPECT_TRUE(updater.paused);
  updater.finish("");
  Wait(3);
  updater.finish("");
  Wait(1);
  EXPECT_EQ(Saved("EnterGameNum"), "1");
  EXPECT_THAT(Forms(), ElementsAre("MainUIForm"));
}

TEST_F(Downloading, TheWaitingBarStopsShortOfItsEndUntilItIsTold) {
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
