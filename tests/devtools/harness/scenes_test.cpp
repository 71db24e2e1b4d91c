#include <filesystem>

#include "account/levelupdate/file_combine.h"
#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/strategy/dynamic_strategy.h"
#include "devtools/autoplayer/ai_matching.h"
#include "devtools/harness/demo_log.h"
#include "devtools/harness/download_eliminate_levels_command.h"
#include "devtools/harness/eliminate_demo.h"
#include "engine/core/markup.h"
#include "engine/ui/input_field.h"
#include "frame/text/utility.h"
#include "tests/deriz/level_from.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using engine::Format;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

Settings InScene(std::string name) {
  return {.testMode = true, .scene = std::move(name), .developerHost = "http://127.0.0.1:8460/downloads"};
}

struct MatchScene : testing::Test, tests::TestApp {
  MatchScene() : TestApp({}, InScene("match")) {
    // Two matches win level 1, but it has one move. Level 2 begins with a lesson.
    Bake(1, "goals 1 3, 2 3  moves 1\n1 1 3 1 . 2 2 4 2\nspawn none");
    Bake(2, "goals 1 3  moves 4\n1 1 3 1 . 6 6 4 6\nspawn none\ntutorial \"\" swap 0,3 0,2");
    Bake(3, engine::Join(deriz::BoardT({{{0, 0}, "6"}, {{0, 1}, "6"}, {{0, 3}, "6"}}, "goals 6 7"), "\n"));
    Start();
    Wait(1);
  }
  ~MatchScene() override {
    EXPECT_THAT(errors, IsEmpty());
    EXPECT_THAT(preferences.Keys(), IsEmpty());
  }

  void Bake(int level, const std::string& drawing) const {
    WriteAsset(Format("eliminate/level/main/{0}.txt", level), ToCoverString(deriz::CompileDrawnLevel(drawing).cover));
  }
  EliminateDemo& Demo() const { return *app.ui.GetCurrentShowUIForm<EliminateDemo>(); }
  void BeginSeries(std::string_view plays) {
    Demo().player->AutoTestTimce(plays);
    Tap("toggle");
    Tap("levelButton");
  }
  std::vector<std::string> Statistics() const {
    std::vector<std::string> lines;
    for (const std::string& line : logged) {
      if (line.find("关 第") != line.npos) lines.push_back(engine::WithoutMarkup(line));
    }
    return lines;
  }
};

TEST_F(MatchScene, PlaysEachLevelAsOftenAndFreezesAfterTheLast) {
  Demo().player->AutoTestLevels = 2;
  Tap("nextLevel");
  BeginSeries("3");
  for (int step = 0; step < engine::StepsFor(120) && scene.speed > 0; ++step) Step();

  EXPECT_THAT(Statistics(), ElementsAre("1关 第3次 步数=2 平均=2 前50%=2 标准差=0.00 预测=50% 平均=50%",
                                        "2关 第3次 步数=1 平均=1 前50%=1 标准差=0.00 预测=35% 平均=35%"));
  EXPECT_EQ(scene.speed, 0);
  EXPECT_FALSE(Demo().player->isAutoMatching);
}

TEST_F(MatchScene, ASingleLevelIsLoggedAfterEachPlayAndEndsOnItsWin) {
  BeginSeries("2");
  Wait(60);
  EXPECT_THAT(Statistics(), ElementsAre(StartsWith("1关 第1次"), StartsWith("1关 第2次")));
  EXPECT_TRUE(Child("winInfo").Active());
  EXPECT_EQ(TextOf("derizCountGO2"), "3");
  EXPECT_THAT(Demo().player->statistics.stepsList, IsEmpty());
}

TEST_F(MatchScene, TheThreePropsArePlacedAndTheGoalsCanBeAskedFor) {
  Demo().MoveLevel(2);
  for (const char* button : {"levelButton", "preProp1", "preProp2", "preProp3", "preOKButton"}) Tap(button);
  Wait(5);
  const deriz::EliminatePage& page = app.eliminate.GetManager().Run()->Page();
  using enum deriz::EliminateItemType;
  EXPECT_THAT((std::array{page.GetItemCount(Bomb), page.GetItemCount(Exchange), page.GetItemCount(Missle)}),
              ElementsAre(1, 1, 2));

  Demo().ShowCurrentTargetInfo();
  EXPECT_EQ(TextOf("preWindow/targets/slots/slot1/count"), "7");
}

TEST_F(MatchScene, QTellsWhetherOneMoveCouldHaveWon) {
  BeginSeries("1");
  Wait(30);
  scene.input.PressKey("q");
  Step();
  EXPECT_THAT(logged, testing::Contains("存在某个操作 收集 所有目标物"));
}

TEST_F(MatchScene, KeysAreLettersWhileAFieldHasTheFocus) {
  Tap("levelNumberText");
  scene.input.PressKey("s");
  Step();
  EXPECT_EQ(Demo().player->autoTestTimce, 1);
}

TEST_F(MatchScene, LogsAPlannedMoveInWords) {
  demo::OneStepDynamicStrategyPropInfor(
      scene.log, {.step = 3, .strategyName = "easy", .generateState = deriz::PlanReach::Whole, .generateLower = true});
  EXPECT_THAT(logged.back(),
              HasSubstr("<b>None</b>， 实际生成状态 <b>Whole</b>\n是否生成了比需求更高级别的道具？ False\n"));
}

struct DownloadCommand : testing::Test, tests::TestApp {
  DownloadCommand() : TestApp({}, InScene("level-update")) {
    SetOnline();
    Start();
    command.OnUpdate = [this](float share) { shares.push_back(share); };
    command.OnCompleted = [this](const std::string& error) { endings.push_back(error); };
  }

  // Each returns the entry for the remote parameter.
  std::string Publish(const std::string& version, const std::string& bytes) {
    WriteAsset("host/levels" + version, bytes);
    Order("publish " + ownAssets.path + "/host");
    return Format("{0}#{1}#{2}", version, DidorEzir::Utility::GetCRC32Hash(bytes), bytes.size());
  }
  std::string PublishPack(const std::string& version) {
    const std::string folder = ownAssets.path + "/" + version;
    WriteAsset(version + "/7.txt", version);
    FileCombine::CombineFiles({folder + "/7.txt"}, folder, folder + ".pack");
    return Publish(version, engine::ReadFile(folder + ".pack").value());
  }
  void List(const std::string& packs) { phone.utility.remote["level_update"] = packs; }
  std::optional<std::string> Unpacked() { return engine::ReadFile(platform.DataFolder() + "/Level/7.txt"); }

  DidorEzir::DownloadEliminateLevelsCommand command{context};
  std::vector<float> shares;
  std::vector<std::string> endings;
};

TEST_F(DownloadCommand, UnpacksTheLowerVersionFirst) {
  List(PublishPack("1.0.10") + "$" + PublishPack("1.0.2"));
  command.Execute();
  Wait(3);
  EXPECT_THAT(endings, ElementsAre(""));
  EXPECT_EQ(Unpacked(), "1.0.10");
  EXPECT_TRUE(std::ranges::is_sorted(shares));
  EXPECT_EQ(shares.back(), 1);

  Tap("Download");
  Wait(3);
  EXPECT_EQ(TextOf("Status"), "Done");
}

TEST_F(DownloadCommand, AMalformedListAsksForNothing) {
  const std::string good = PublishPack("1.0.2");
  for (const std::string& packs : {good + "$../x#0a0b0c0d#5", good + "$1.0.3#0a0b0c0d", std::string()}) {
    List(packs);
    command.Execute();
    Wait(2);
  }
  EXPECT_THAT(TakeRequests(), IsEmpty());
  EXPECT_THAT(endings, IsEmpty());
  EXPECT_FALSE(std::filesystem::exists(platform.DataFolder() + "/levels1.0.2"));
}

TEST_F(DownloadCommand, ABrokenPackEndsIt) {
  List(Publish("1.0.1", "this is no pack") + "$" + PublishPack("1.0.2"));
  command.Execute();
  Wait(3);
  EXPECT_THAT(endings, ElementsAre(testing::Not("")));
  EXPECT_THAT(errors, testing::Contains(HasSubstr("拆分关卡失败！")));
  EXPECT_EQ(Unpacked(), std::nullopt);
}

}  // namespace
}  // namespace game
