#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "tests/deriz/display/shown_level.h"

namespace deriz {
namespace {

// Swapping 5,4 with 5,5 makes three in a column.
Lines Board(const std::string& tail, const std::string& head = "") {
  return BoardT({{{5, 4}, "6"}, {{6, 5}, "6"}, {{7, 5}, "6"}}, head, tail);
}

TEST(Lessons, WaitUntilTheBoardIsStillAfterALineOrAShuffle) {
  for (const auto& [name, booster] : {std::pair{"Horizon", PropType::Horizon}, {"Shuffle", PropType::Shuffle}}) {
    ShownLevel level(Board(engine::Format(R"(tutorial "1" booster {0}  tutorial "2" tap 3,3  tutorial "3")", name)));
    level.Run().boosters.OnButtonClicked(booster);
    level.Run().boosters.OnOneGridClicked(level.Cell({3, 3}));
    level.StepUntil([&] { return level.Run().tutorial.WaveIndex() == 2; });
    EXPECT_FALSE(level.Run().boosters.IsPropReacting() || level.Run().reactions.IsRefreshing()) << name;
    level.Settle();
    EXPECT_EQ(Read(level.Cover("")), (Lines{"<541>", "<3>"}));
  }
}

TEST(Lessons, FoldTheSettingsThatWereOpenWhenTheirPageCame) {
  Lines drawing = Board("until Deriz6 3");
  drawing.insert(drawing.end(), {"page", "1 2 1", "2 1 3", R"(tutorial "1" swap 0,1 1,1)"});
  ShownLevel level(drawing);
  level.Swap({5, 4}, EliminateDirection::Right);
  level.Press(level.Foot("unfold"));
  ASSERT_TRUE(level.Display().gamingUI.settings.SettingShowing());
  level.StepUntil([&] { return level.Run().tutorial.ShouldTutoral(); });
  level.Settle();
  level.Swap({0, 1}, EliminateDirection::Up);
  level.Settle();
  EXPECT_EQ(level.game.GetInteractionUsedCount(), 2);
}

TEST(Background, IsTheHostsPictureOrTheOneThatItNamesOrTheUsualOne) {
  struct Case {
    const char *name, *picture, *shown;
  };
  const Case cases[] = {{"night", "", "eliminate/map/background/night"},
                        {"nowhere", "", "eliminate/map/background/normal"},
                        {"night", "eliminate/map/background/winter", "eliminate/map/background/winter"}};
  MatchGame level;
  for (const auto& [name, picture, shown] : cases) {
    level.game.SetBackground(name, picture);
    level.Show(Board(""));
    EXPECT_EQ(level.game.GetManager().baseCamera.object.Need<engine::Sprite>("e_bg/show").PictureName(), shown);
  }
}

TEST(Background, ItsLivePartsComeBackWhileTheBoardShakes) {
  ShownLevel level(Board(""));
  const engine::Object& live = level.game.GetManager().baseCamera.object.Need("e_bg");
  EXPECT_FALSE(live.Active());
  level.Run().shake.ShakeScreen(ScreenShakeArea::BombReaction);
  EXPECT_TRUE(live.Active());
  level.Wait(1);
  EXPECT_FALSE(live.Active());
}

TEST(BackgroundCover, IsTintedLikeTheBackgroundAndClosesTheLevelInAdvance) {
  ShownLevel level(Board(""));
  EliminateManager& manager = level.game.GetManager();
  engine::Object& cover = manager.baseCamera.object.Need("e_bgc");
  EXPECT_EQ(cover.Need<engine::Sprite>("show").material->Number("_MultiGreen"), 1);
  cover.Need<engine::ClipPlayer>().Play("hide");
  level.Wait(1);
  EXPECT_EQ(manager.Run(), nullptr);
  EXPECT_EQ(manager.Show(1, 1, LevelDifficulty::Normal), LoadingState::AREADY_SHOWING);
  manager.Close();
  EXPECT_EQ(manager.Show(1, 1, LevelDifficulty::Normal), LoadingState::OK);
}

}  // namespace
}  // namespace deriz
