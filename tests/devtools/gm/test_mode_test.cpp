#include <filesystem>

#include "devtools/gm/gm_actions.h"
#include "devtools/gm/gm_ui_form.h"
#include "engine/draw/stage.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "features/collection/collect_activity_services.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

const std::vector<std::string> kSequence = {"Sound", "Sound", "Music",     "Head",  "HeadClose", "Music", "Music",
                                            "Sound", "Head",  "HeadClose", "Sound", "Music",     "Head",  "HeadClose"};

bool UnlocksAfter(std::vector<std::string> presses) {
  tests::HomeApp game("", {.unlockSequence = kSequence});
  game.StartOnTheMap(7);
  game.Tap("SettingsTab");
  game.Wait(1);
  for (const std::string& press : presses) {
    press == "HeadClose" ? game.Back() : game.Tap(press == "Head" ? "Headitem" : press);
    game.Wait(0.5);
  }
  game.app.Afresh();
  const bool hasTools = game.scene.root.Search("LogButton") && game.scene.root.Search("FPS");
  EXPECT_EQ(hasTools, game.app.temporary.IsDebugMode);
  return hasTools;
}

TEST(Unlock, TakesExactlyTheFirstPressesOfARun) {
  EXPECT_TRUE(UnlocksAfter(kSequence));
  std::vector<std::string> early = kSequence, wrong = kSequence;
  early.insert(early.begin(), "Sound");
  wrong[1] = "Music";
  EXPECT_FALSE(UnlocksAfter(early));
  EXPECT_FALSE(UnlocksAfter(wrong));
}

struct TestMode : testing::Test, tests::HomeApp {
  TestMode() : HomeApp("", {.testMode = true}) { StartOnTheMap(7); }

  void OpenPanel() { app.ui.ShowUIForms<GMUIForm>(); }
  void Press(std::string_view button) const { Child(button).Need<engine::Button>().tapped.Raise(); }
  void Fill(std::string_view field, std::string text) const {
    Child(field).Need<engine::InputField>().ended.Raise(text);
  }
};

TEST_F(TestMode, TheFrameRateIsTheMeanOfTheFramesRates) {
  const auto& label = scene.root.Search("FPS")->Need<engine::Text>();
  for (const float seconds : {0.1f, 0.0f, 0.4f}) scene.stage.presented.Raise(seconds);
  EXPECT_EQ(label.GetText(), "FPS:15.00");
  scene.stage.presented.Raise(0.5f);
  EXPECT_EQ(label.GetText(), "FPS:4.83");
}

TEST_F(TestMode, AtDoubleSpeedTheClockKeepsItsPace) {
  OpenPanel();
  Press("TimeScale");
  const double before = scene.clock.Real();
  Step(120);
  EXPECT_NEAR(scene.clock.Real() - before, 1, 1e-6);
  Press("TimeScale");
  EXPECT_EQ(scene.speed, 1);
}

TEST_F(TestMode, ThePanelChangesWhatIsOnlyInMemory) {
  OpenPanel();
  for (const char* text : {"7", "-1", "8x", "", "99999999999"}) Fill("Collecy", text);
  EXPECT_EQ(Get<CollectActivityServices>().test, 7);

  const int hammers = app.inventory.GetData(GameDataEnum::HAMMER);
  Press("LimitBooster");
  EXPECT_EQ(app.inventory.GetData(GameDataEnum::HAMMER), hammers + 99);
}

TEST_F(TestMode, AJumpKeepsWhatIsBelowAndRemovesWhatIsAbove) {
  gm::JumpTo(context, 3);
  EXPECT_EQ(Saved("AllLevelDataNew"), R"("1#0#2#0#0#0#-1#0;2#0#2#0#0#0#-1#0;3#0#0#0#1#0#-1#0")");
  gm::JumpTo(context, 0);
  Wait(1);
  EXPECT_EQ(Saved("AllLevelDataNew"), R"("1#0#0#0#1#0#-1#0")");
  EXPECT_THAT(errors, IsEmpty());
}

TEST_F(TestMode, ASaveFromAFileReplacesThePlayersOnlyIfItIsAMap) {
  LogIn();
  const std::string file = platform.CacheFolder() + "/LocalZIP/" + UserId();
  engine::WriteFile(file, "[1]");
  EXPECT_THROW(gm::OverlayArchive(context), engine::JsonError);
  EXPECT_EQ(Get<AllLevelData>().CurrentMaxLevel(), 7);

  engine::WriteFile(file, R"({"AllLevelDataNew":"1#0#3#0#0#0#-1#0;2#0#0#0#1#0#-1#0"})");
  gm::OverlayArchive(context);
  EXPECT_EQ(Get<AllLevelData>().CurrentMaxLevel(), 2);
  EXPECT_THAT(logged, Contains("覆盖存档成功"));
}

TEST_F(TestMode, AnIdThatIsAPathNamesNoFile) {
  app.store.SetUserId("a/b");
  gm::ExportArchive(context);
  EXPECT_THAT(errors, Contains(HasSubstr("can't be the name of a file")));
  EXPECT_FALSE(std::filesystem::exists(platform.DataFolder() + "/a"));
}

TEST_F(TestMode, AMockIdIsANewUserOfTheServer) {
  LogIn();
  const std::string before = UserId();
  gm::SwitchMockDeviceId(context, "dev42");
  Wait(5);
  EXPECT_THAT(UserId(), testing::AllOf(testing::Not(""), testing::Not(before)));

  const std::string mocked = UserId();
  gm::SwitchMockDeviceId(context, "");
  Wait(5);
  EXPECT_FALSE(gm::HasMockDeviceId(context));
  EXPECT_THAT(UserId(), testing::AllOf(testing::Not(""), testing::Not(mocked)));
}

TEST_F(TestMode, RestartAsksThePhoneForANewProcess) {
  OpenPanel();
  Press("Restart");
  EXPECT_TRUE(platform.relaunchWanted);
}

}  // namespace
}  // namespace game
