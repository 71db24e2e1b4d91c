#include "home/covers_home.h"

#include "engine/draw/offscreen_renderer.h"
#include "engine/ui/canvas.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/awning.h"
#include "frame/forms/form_paths.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

engine::Group& ShowHome(tests::TestApp& game) {
  game.StartWithoutForms();
  return game.app.ui.ShowUIForms(ProConst::MAIN_UI_FROMS)->object.Need<engine::Group>();
}

struct WatchedHome {
  explicit WatchedHome(engine::Screen screen)
      : renderer(screen.width, screen.height), game({.screen = screen, .renderer = &renderer}) {}

  auto Pixels(float homeAlpha) {
    home.alpha = homeAlpha;
    game.scene.Draw();
    return renderer.Capture().bytes;
  }
  bool IsSeen() { return Pixels(1) != Pixels(0); }

  engine::OffscreenRenderer renderer;
  tests::TestApp game;
  engine::Group& home = ShowHome(game);
};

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

TEST(Notch, PushesNothingBehindTheBarsAtTheTop) {
  tests::TestApp game({.screen = {.width = 720, .height = 1600, .unsafe = {.top = 93}}});
  std::string levels;
  for (int level = 1; level < 12; ++level) levels += engine::Format("{0}#0#2#0#0#1#3#1;", level);
  game.app.store.SaveObjectData("AllLevelDataNew", levels + "12#0#0#0#1#0#-1#0");
  game.Start();
  game.Wait(3);
  const auto edges = [&](std::string_view name) { return engine::Rect::Of(game.Child(name)).OnScreen(); };
  EXPECT_LE(edges("HeadUp/Left").max.y, edges("HeadUp/Top/Lives").min.y + 1);
  EXPECT_LE(edges("HeadUp/Right").max.y, edges("HeadUp/Top/Coins").min.y + 1);
  const std::vector<engine::Object*> rows = game.Child("Shop/Background/List/Content").Children();
  engine::Object& first = **std::ranges::find_if(rows, &engine::Object::Active);
  EXPECT_LE(engine::Rect::Of(first).OnScreen().max.y, edges("Shop/Header").min.y);
}

TEST(CoveringForms, NothingBeneathAFormTakesATouchUnlessItLetsTouchesThrough) {
  tests::TestApp game;
  const engine::Object& home = ShowHome(game).object;
  for (const auto& row : ListForms(game.scene.assets)) {
    if (row.id == home.Name()) continue;
    game.scene.log.Guard(row.id, [&] {
      const BaseUIForm& form = *game.app.ui.ShowUIForms(row.id);
      if (form.CurrentUIType.UIForm_LucencyType == UIFormLucenyType::Pentrate) return;
      std::string reached;
      for (engine::Vec2 position{20, 20}; position.y < 1920; position.y += 60) {
        for (position.x = 20; position.x < 1080; position.x += 60) {
          const engine::Object* touched = game.scene.ui.pointer.At(position);
          if (!touched || engine::Pointer::IsWithin(touched, home))
            reached = engine::Format("{0},{1}", position.x, position.y);
        }
      }
      EXPECT_EQ(reached, "") << row.id;
    });
    game.app.ui.CloseUIForms(row.id);
    game.Wait(0.5);
  }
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
    WatchedHome home(screen);
    for (const std::string& name : names) {
      home.game.app.ui.ShowUIForms(name);
      EXPECT_FALSE(home.IsSeen()) << name << " at " << screen.width;
      home.game.app.ui.CloseUIForms(name);
      home.game.Wait(1);
    }
  }
}

TEST(CoveringForms, PaintedPlacesFillTheLongestScreen) {
  WatchedHome home({180, 440});
  for (const char* name : {"MagmaUIForm", "HotAirBalloonUIForm", "EndlessTreasureA", "EndlessTreasureB"}) {
    home.game.app.ui.ShowUIForms(name);
    home.game.Wait(1);
    EXPECT_FALSE(home.IsSeen()) << name;
    home.game.app.ui.CloseUIForms(name);
    home.game.Wait(1);
  }
}

TEST(Awning, ComesDownOverTheOldPlaceAndGoesUpBeforeTheNew) {
  WatchedHome home({180, 320});
  const auto before = home.Pixels(1);
  Awning::Of(home.game.app.context).Change();
  EXPECT_TRUE(home.Pixels(0) == before);  // what was there when it began
  for (const double seconds : {0.1, 0.1}) {
    home.game.Wait(seconds);
    EXPECT_FALSE(home.IsSeen());
  }
  home.game.Wait(0.4);
  EXPECT_TRUE(home.IsSeen());
}

}  // namespace
}  // namespace game
