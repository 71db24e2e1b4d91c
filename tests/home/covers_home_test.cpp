#include "home/covers_home.h"

#include "engine/draw/offscreen_renderer.h"
#include "engine/ui/canvas.h"
#include "frame/forms/form_paths.h"
#include "frame/pro_const.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

engine::Group& ShowHome(tests::TestApp& game) {
  game.StartWithoutForms();
  return game.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS)->object.Need<engine::Group>();
}

TEST(CoveringForms, TheHomeFormIsBackWhenTheLastHasGone) {
  tests::TestApp game;
  const engine::Group& home = ShowHome(game);
  engine::Object &first = game.scene.root.Add("first"), &second = game.scene.root.Add("second");
  for (engine::Object* cover : {&first, &second}) cover->Add<CoversHome>();
  first.SetActive(false);
  EXPECT_EQ(home.alpha, 0);
  second.Destroy();
  EXPECT_EQ(home.alpha, 1);
}

std::vector<std::string> CoveringForms() {
  tests::TestApp game;
  game.StartWithoutForms();
  std::vector<std::string> names;
  for (const auto& row : ListForms(game.scene.assets)) {
    game.scene.log.Guard(row.id, [&] {
      if (game.app.ui.ShowUIForms(row.id)->object.Get<CoversHome>()) names.push_back(row.id);
    });
  }
  return names;
}

TEST(CoveringForms, LeaveNoGapFromTheirFirstFrame) {
  const std::vector<std::string> names = CoveringForms();
  ASSERT_THAT(names, testing::Contains("PassCheckUIForm"));
  for (const engine::Screen screen : {engine::Screen{240, 320}, engine::Screen{180, 420}}) {
    engine::OffscreenRenderer renderer(screen.width, screen.height);
    tests::TestApp game({.screen = screen, .renderer = &renderer});
    engine::Group& home = ShowHome(game);
    const auto pixels = [&](float homeAlpha) {
      home.alpha = homeAlpha;
      game.scene.Draw();
      return renderer.Capture().bytes;
    };
    for (const std::string& name : names) {
      game.app.ui.ShowUIForms(name);
      EXPECT_TRUE(pixels(1) == pixels(0)) << name << " at " << screen.width;
      game.app.ui.CloseUIForms(name);
      game.Wait(1);
    }
  }
}

}  // namespace
}  // namespace game
