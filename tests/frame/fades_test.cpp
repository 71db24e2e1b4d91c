#include "engine/draw/offscreen_renderer.h"
#include "frame/forms/ui_mgr.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

constexpr engine::Screen kSmall{90, 160};

// Two forms that fill the screen with their colour.
struct Fades : testing::Test {
  Fades() {
    for (const auto& [name, color] : {std::pair{"Red", "#FF0000"}, {"Blue", "#0000FF"}}) {
      game.WriteAsset(engine::Format("templates/UIPrefabs/Forms/{0}.tpl", name),
                      engine::Format("{0} anchor=stretch + Canvas + FadeIn seconds=0 + BaseUIForm kind=Fixed\n"
                                     "  Paint anchor=stretch + Image color={1}\n",
                                     name, color));
    }
    game.StartWithoutForms();
    game.app.ui.ShowUIForms("Red");
    Watch(0.2);
  }

  void Watch(double seconds) {
    for (int64_t step = engine::StepsFor(seconds); step > 0; --step) {
      game.Step();
      game.scene.Draw();
    }
  }
  // How much red and blue is left in the middle.
  std::pair<int, int> Seen() {
    game.scene.Draw();
    const engine::Bitmap picture = renderer.Capture();
    const uint8_t* middle = picture.At(kSmall.width / 2, kSmall.height / 2);
    return {middle[0], middle[2]};
  }

  engine::OffscreenRenderer renderer{kSmall.width, kSmall.height};
  tests::TestApp game{{.screen = kSmall, .renderer = &renderer}};
};

TEST_F(Fades, AScreenDissolvesIntoTheNextAndBack) {
  game.app.ui.ShowUIForms("Blue");
  EXPECT_EQ(Seen(), std::pair(255, 0));
  Watch(0.06);
  EXPECT_NEAR(Seen().first, 128, 20);
  EXPECT_NEAR(Seen().second, 128, 20);
  Watch(0.1);
  EXPECT_EQ(Seen(), std::pair(0, 255));

  game.app.ui.CloseUIForms("Blue");
  EXPECT_EQ(Seen(), std::pair(0, 255));
  Watch(0.16);
  EXPECT_EQ(Seen(), std::pair(255, 0));
}

TEST_F(Fades, AFormThatClosesAsItOpensTheNextDissolvesToo) {
  game.app.ui.ShowUIForms("Blue");
  game.app.ui.CloseUIForms("Red");
  EXPECT_EQ(Seen(), std::pair(255, 0));
  Watch(0.16);
  EXPECT_EQ(Seen(), std::pair(0, 255));
}

TEST_F(Fades, AnEventsExplanationDissolvesInLikeItsScreen) {
  game.app.ui.ShowUIForms("MagmaTutorialUIForm");
  EXPECT_EQ(Seen(), std::pair(255, 0));
  Watch(0.16);
  EXPECT_LT(Seen().first, 255);
}

}  // namespace
}  // namespace game
