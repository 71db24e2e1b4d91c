#include "engine/draw/camera.h"
#include "engine/motion/sequence.h"
#include "engine/ui/text.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

TEST(Canvas, IsNeverSmallerThanTheReference) {
  const struct {
    Screen screen;
    Vec2 size;
  } cases[] = {{{1080, 1920}, {720, 1280}}, {{1080, 2400}, {720, 1600}}, {{1536, 2048}, {960, 1280}}};
  for (const auto& [screen, size] : cases) {
    UiScene ui({.screen = screen});
    EXPECT_THAT(Rect::Of(ui.canvas).Size(), IsAt(size.x, size.y));
    EXPECT_THAT(Rect::Of(ui.canvas).InWorld().max, IsAt(size.x / 200, size.y / 200));
    EXPECT_THAT(ToScreen(ui.canvas, size / 2), IsAt(screen.width, screen.height));
  }
}

TEST(Canvas, FollowsItsCameraAndConvertsToAnotherCamerasSpace) {
  UiScene ui;
  Object& level = ui.Make(R"(Level
  Eye at=50,0 + Camera layers=EUI order=1
  Display + Canvas camera=Eye
    Goal anchor=topLeft at=100,-100 size=10)",
                          ui.scene.root);
  level.Need<Camera>("Eye").SetSize(3.2f);

  const Object& goal = level.Need("Display/Goal");
  EXPECT_THAT(goal.World().XY(), IsAt(50 - 1.3, 2.7));
  EXPECT_THAT(ToScreen(goal), IsAt(100, 1180));
  EXPECT_THAT(PointIn(ui.canvas, goal), IsAt(-260, 540));
}

TEST(Rect, FollowsItsParentAtOnce) {
  UiScene ui;
  Object& panel =
      ui.Show("Panel size=400,200 pivot=bottomLeft\n  Bar anchor=stretchTop pivot=top at=0,-10 size=-40,30");
  Rect& bar = panel.Need<Rect>("Bar");
  EXPECT_THAT(bar.object.Position().XY(), IsAt(200, 190));
  EXPECT_THAT(bar.OffsetMin(), IsAt(20, -40));
  EXPECT_THAT(bar.OffsetMax(), IsAt(-20, -10));

  Rect::Of(panel).SetSize({600, 300});
  EXPECT_THAT(bar.Size(), IsAt(560, 30));
  EXPECT_THAT(bar.object.Position().XY(), IsAt(300, 290));

  bar.object.SetPosition({300, 100});
  EXPECT_THAT(bar.Anchored(), IsAt(0, -200));
  const Vec2 seen = ToScreen(bar.object);
  bar.object.SetParent(ui.canvas, Keep::World);
  EXPECT_THAT(ToScreen(bar.object), IsAt(seen.x, seen.y));
}

TEST(Stack, LaysOutItsActiveChildrenWheneverItIsRead) {
  UiScene ui;
  Object& row = ui.Show(R"(Price size=0,60 + Row spacing=10 padding=5 align=bottomLeft fit
  Coin size=40,40
  Half size=50 scale=0.5
  Amount + Text text=5 fit=both)");
  Text& amount = row.Need<Text>("Amount");
  EXPECT_FLOAT_EQ(Rect::Of(row).Width(), 120 + amount.PreferredWidth());

  amount.SetText("5000");
  row.Need("Coin").SetActive(false);
  const float width = 70 + amount.PreferredWidth();
  EXPECT_THAT(row.Need("Half").Position().XY(), IsAt(-width / 2 + 30, 0));
  EXPECT_FLOAT_EQ(Rect::Of(row).Width(), width);
}

TEST(Stack, AColumnGrowsWithATextThatWrapsAtItsWidth) {
  UiScene ui;
  Object& column = ui.Show(R"(List size=600,0 pivot=top + Column fit
  Words anchor=stretchX + Text text="one two three four" size=40 fit=height
  Foot size=10,20)");
  EXPECT_FLOAT_EQ(Rect::Of(column).Height(), 48 + 20);
  Rect::Of(column).SetWidth(220);
  EXPECT_THAT(column.Need("Foot").Position().XY(), IsAt(0, -96 - 10));
}

TEST(Stack, LeavesATweenedChildAloneWhileItsSlotStays) {
  UiScene ui;
  Object& row = ui.Show("Row size=100 + Row\n  Child size=20");
  Rect& child = row.Need<Rect>("Child");
  Sequence(row).MoveAnchored(child, {0, 50}, 0.1f).Go();
  ui.Wait(0.1);
  ui.Show("Other size=30");
  EXPECT_THAT(child.Anchored(), IsAt(0, 50));
}

}  // namespace
}  // namespace engine
