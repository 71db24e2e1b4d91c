#include "devtools/console/log_console.h"

#include "engine/draw/stage.h"
#include "engine/ui/scroll_view.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

struct Console : testing::Test, tests::TestApp {
  Console() : TestApp({}, {.testMode = true}) {
    StartWithoutForms();
    Tap(*scene.root.Search("LogButton"));
  }

  std::vector<std::string> InSight() const {
    scene.stage.presented.Raise(engine::kStep);
    std::vector<std::string> lines;
    for (const engine::Text* text : engine::VisibleTexts(Child("Lines"))) lines.push_back(text->GetText());
    return lines;
  }
};

TEST_F(Console, AFloodLeavesTheLastLinesAndTextsOnlyForThoseInSight) {
  for (int line = 1; line <= 100'000; ++line) {
    scene.log.Error(engine::Format("<color=red>line {0}</color>", line));
    if (line % 20'000 == 0) InSight();
  }
  EXPECT_EQ(InSight().back(), "line 100000");
  EXPECT_EQ(scene.root.Search("Errors")->Need<engine::Text>("Count").GetText(), "100000");

  Child("Lines").Need<engine::ScrollView>().SetVertical(1);
  EXPECT_EQ(InSight().front(), "line 99501");
  EXPECT_LT(Child("Content").ChildCount(), 100);
}

TEST_F(Console, NewLinesDontMoveWhatSomeoneHasScrolledBackTo) {
  for (int line = 0; line < 200; ++line) scene.log.Info(engine::ToText(line));
  InSight();
  Child("Lines").Need<engine::ScrollView>().SetVertical(0.5f);
  const std::vector<std::string> before = InSight();
  scene.log.Warning(std::string(5000, 'x'));
  EXPECT_EQ(InSight(), before);
}

}  // namespace
}  // namespace game
