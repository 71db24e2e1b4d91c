#include "deriz/board/pages/page.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/tools/simple_player.h"
#include "tests/home/home_app.h"

namespace game {
namespace {

class ClumsyPupil : public testing::Test, public tests::HomeApp {
 protected:
  deriz::LevelRun& Run() const { return *app.eliminate.GetManager().Run(); }

  void Settle() {
    for (int steps = 0; steps < 3600 && !deriz::IsSettled(Run()); ++steps) Step();
  }

  // Presses every button of the display and the back key, and swaps and taps all over the board, but does nothing that
  // the lesson asks for.
  void DoEverythingWrong() {
    const deriz::EliminateTutoral& lesson = Run().tutorial;
    Back();
    if (lesson.IsNoInteractTutoral()) return;
    const int wave = lesson.WaveIndex();
    const engine::Object& buttons = *scene.root.Search("props");
    for (int booster = 0; booster < 4; ++booster) {
      if (static_cast<int>(lesson.Wave().uiProp) != booster) Tap(buttons.Child(booster));
    }
    Tap(*scene.root.Search("unfold"));
    for (const deriz::EliminateGrid* cell : Run().Page().AllGrids()) {
      const deriz::Coord at = cell->At();
      if (std::ranges::count(lesson.InteractGrids(), at) > 0 || (at.h + at.w) % 3 != 0) continue;
      for (const deriz::Coord to : {at, at + deriz::Coord{0, 1}}) {
        deriz::Touch(Run(), {at, to});
        Step(deriz::kStepsPerTouch);
      }
    }
    Settle();
    EXPECT_EQ(lesson.WaveIndex(), wave);
  }
};

TEST_F(ClumsyPupil, GetsThroughEveryLesson) {
  Reach(6);
  SkipGuides();
  StartWithoutForms();
  app.eliminate.InitialEliminate(nullptr);
  int lessons = 0;
  for (int level = 1; app.eliminate.Retry(level, 1, deriz::LevelDifficulty::NotSet) == deriz::LoadingState::OK;
       ++level) {
    SCOPED_TRACE(level);
    if (Run().data.pages[0].tutoralData.waves.empty()) continue;
    ++lessons;
    app.temporary.IsInLevel = app.temporary.InNewLevel = true;
    app.temporary.InLevel = level;
    app.eliminate.SetUIPropUsable(false, false, false, false);
    for (Settle(); Run().tutorial.ShouldTutoral(); Settle()) {
      const int wave = Run().tutorial.WaveIndex();
      DoEverythingWrong();
      for (int form = 0; form < 3 && !Forms().empty(); ++form) Back();
      const std::optional<deriz::Move> move = deriz::HintedMove(Run());
      ASSERT_TRUE(move);
      deriz::Touch(Run(), *move);
      Step(deriz::kStepsPerTouch);
      Settle();
      ASSERT_GT(Run().tutorial.WaveIndex(), wave);
    }
  }
  EXPECT_GT(lessons, 20);
}

}  // namespace
}  // namespace game
