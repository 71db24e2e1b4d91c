#include "engine/ui/pointer.h"

#include "engine/ui/button.h"
#include "engine/ui/inspect.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;

struct Recorder : Component {
  Recorder(Object& object, std::string& heard) : Component(object), heard(heard) {}
  void Note(std::string_view what) { heard += Format("{0}.{1} ", object.Name(), what); }
  std::string& heard;
};

struct Presses : Recorder, PressHandler {
  using Recorder::Recorder;
  void OnPress(const PointerEvent&) override { Note("down"); }
  void OnRelease(const PointerEvent&) override { Note("up"); }
  void OnTap(const PointerEvent&) override { Note("tap"); }
};

struct Drags : Recorder, DragHandler {
  using Recorder::Recorder;
  void OnBeginDrag(const PointerEvent&) override { Note("begin"); }
  void OnDrag(const PointerEvent&) override { Note("drag"); }
  void OnEndDrag(const PointerEvent&) override { Note("end"); }
};

struct RightHalfOnly : Component, PointFilter {
  using Component::Component;
  bool TakesPoint(Vec2 screen) const override { return screen.x > 360; }
};

struct PointerTest : testing::Test, UiScene {
  PointerTest() {
    scene.assets.Register<Presses>("Presses", heard);
    scene.assets.Register<Drags>("Drags", heard);
    scene.assets.Register<RightHalfOnly>("RightHalfOnly");
  }

  std::string NameAt(Vec2 position) {
    const Object* touched = scene.ui.pointer.At(ToScreen(canvas, position));
    return touched ? touched->Name() : "";
  }

  std::string heard;
};

TEST_F(PointerTest, PressesTapsAndDragsReachTheirListeners) {
  const struct {
    std::string_view tree;
    std::vector<Vec2> path;
    std::string_view heard;
  } cases[] = {
      {"A + Presses\n  Icon size=100 + Image", {{0, 0}, {0, 30}}, "A.down A.up A.tap "},
      {"A size=100 + Image + Presses", {{0, 0}, {0, 60}}, "A.down A.up "},
      {"L + Drags\n  A size=100 + Image + Presses", {{0, 0}, {0, 17}}, "A.down A.up A.tap "},
      {"L + Drags\n  A size=100 + Image + Presses",
       {{0, 0}, {0, 19}, {0, 19}, {0, 0}},
       "A.down L.begin A.up L.drag L.drag L.end "},
      {"A size=100 + Image + Presses + Drags", {{0, 0}, {0, 30}}, "A.down A.begin A.drag A.up A.tap A.end "},
  };
  for (const auto& gesture : cases) {
    heard.clear();
    Object& top = Show(gesture.tree);
    Press(gesture.path.front());
    for (const Vec2 position : gesture.path) Move(position);
    Release(gesture.path.back());
    EXPECT_EQ(heard, gesture.heard) << gesture.tree;
    top.Destroy();
    Step(15);
  }
}

TEST_F(PointerTest, TheTopmostGraphicThatTakesThePointGetsIt) {
  Show(R"(Form
  High size=100 at=0,300 + Canvas order=5 + Image color=#00000000
  Back size=700,1200 + Image
  Window size=100 + RectMask
    Clipped size=300 + Image
  Sheet size=400,100 at=0,-300 + Image + RightHalfOnly
  Ghost size=700,1200 + Group touchable=no + Image)");
  EXPECT_EQ(NameAt({0, 300}), "High");
  EXPECT_EQ(NameAt({40, 0}), "Clipped");
  EXPECT_EQ(NameAt({60, 0}), "Back");
  EXPECT_EQ(NameAt({50, -300}), "Sheet");
  EXPECT_EQ(NameAt({-50, -300}), "Back");
  EXPECT_EQ(NameAt({0, 630}), "");
}

TEST_F(PointerTest, ARestingFingerBlocksNoOther) {
  Show("L size=700 + Image + Drags\n  A size=100 + Image + Presses\n  B size=100 at=0,200 + Image + Presses");
  const auto with = [this](void (Input::*change)(Vec2, int), int finger, Vec2 position) {
    (scene.input.*change)(ToScreen(canvas, position), finger);
    Step();
  };
  with(&Input::Press, 7, {0, 200});
  with(&Input::Press, 8, {0, 0});
  with(&Input::Release, 8, {0, 0});
  EXPECT_EQ(heard, "B.down A.down A.up A.tap ");
  with(&Input::Release, 7, {0, 200});
  EXPECT_EQ(heard, "B.down A.down A.up A.tap B.up B.tap ");

  // Two fingers don't pull one list to and fro.
  heard.clear();
  for (const int finger : {7, 8}) with(&Input::Press, finger, {200, 0});
  for (const int finger : {7, 8}) with(&Input::Move, finger, {200, 50});
  for (const int finger : {7, 8}) with(&Input::Release, finger, {200, 50});
  EXPECT_EQ(heard, "L.begin L.drag L.end ");
}

TEST_F(PointerTest, AnObjectThatReadsTouchesGetsNoneThatHitWhatCoversIt) {
  Object& board = Show("Board size=700,1200\n  Goal size=100 at=0,300 + Image");
  Show("Counter size=100 at=0,-300 + Image");
  const auto feels = [&](Vec2 position) {
    Press(position);
    const bool pressed = !scene.ui.pointer.TouchesOn(board).empty();
    Release(position);
    EXPECT_EQ(pressed, !scene.ui.pointer.TouchesOn(board).empty());
    return pressed;
  };
  EXPECT_TRUE(feels({0, 0}));
  EXPECT_TRUE(feels({0, 300}));
  EXPECT_FALSE(feels({0, -300}));

  // A drag that is under way ends when something comes over it, and doesn't go on when that has gone.
  Press({0, 0});
  EXPECT_EQ(scene.ui.pointer.TouchesOn(board).size(), 1u);
  Object& form = Show("Form size=700,1200 + Image");
  Move({0, 20});
  EXPECT_TRUE(scene.ui.pointer.TouchesOn(board).empty());
  form.Destroy();
  Move({0, 40});
  EXPECT_TRUE(scene.ui.pointer.TouchesOn(board).empty());
}

TEST_F(PointerTest, TheSecondTapOfADoubleTapDoesNotHitWhatTheFirstHasUncovered) {
  Object& below = Show("Below size=400 + Button");
  Object& form = Show("Form size=400 + Image\n  Close size=100 + Button");
  const Hold closing = form.Need<Button>("Close").tapped.On([&] { form.SetActive(false); });
  int taps = 0;
  const Hold counting = below.Need<Button>().tapped.On([&] { ++taps; });

  Tap({0, 0});
  Press({10, 0});
  EXPECT_TRUE(scene.ui.pointer.TouchesOn(below).empty());
  Release({10, 0});
  EXPECT_EQ(taps, 0);
  Tap({100, 0});
  EXPECT_EQ(taps, 1) << "another place is meant";
  form.SetActive(true);
  Tap({0, 0});
  scene.clock.Skip(0.5);
  Tap({0, 0});
  EXPECT_EQ(taps, 1) << "a slow phone has shown nothing new in between";
  form.SetActive(true);
  Tap({0, 0});
  Step(15);
  Tap({0, 0});
  EXPECT_EQ(taps, 2);
}

TEST_F(PointerTest, ADoubleTapOnWhatClosesWhenPressedHitsNothingBelowEither) {
  struct ClosesWhenPressed : Component, PressHandler {
    using Component::Component;
    void OnPress(const PointerEvent&) override { object.SetActive(false); }
  };
  const Object& below = Show("Below size=400 + Button");
  int taps = 0;
  const Hold counting = below.Need<Button>().tapped.On([&] { ++taps; });
  Show("Bubble size=400 + Image").Add<ClosesWhenPressed>();
  Tap({0, 0});
  Tap({0, 0});
  EXPECT_EQ(taps, 0);
  Step(15);
  Tap({0, 0});
  EXPECT_EQ(taps, 1);
}

TEST_F(PointerTest, AReleasedButtonGrowsBeyondItsSizeForAMoment) {
  const Object& button = Show("Play size=100 + Button");
  Press({0, 0});
  Step(3);
  Release({0, 0});
  Step(4);
  EXPECT_FLOAT_EQ(button.pose.scale.x, 1.04f);
  Step(5);
  EXPECT_EQ(button.pose.scale.x, 1);
}

TEST_F(PointerTest, AFingerAtTheRimKeepsAButtonThatShrinks) {
  const std::pair<Vec2, int> cases[] = {{{149, 0}, 1}, {{160, 0}, 1}, {{180, 0}, 0}};
  for (const auto& [end, expected] : cases) {
    Object& play = Show("Play size=300,100 + Button");
    int taps = 0;
    const Hold counting = play.Need<Button>().tapped.On([&] { ++taps; });
    Press({149, 0});
    Step(6);
    Move(end);
    Release(end);
    EXPECT_EQ(taps, expected) << end.x;
    EXPECT_EQ(NameAt({152, 0}), "");
    Step(5);
    Tap({140, 0});
    EXPECT_EQ(taps, expected + 1) << "a quick second tap, after " << end.x;
    play.Destroy();
    Step(15);
  }
}

TEST_F(PointerTest, AHandlerMayDestroyItsFormOrFail) {
  Object& form = Show("Form + Drags\n  Close size=30 + Button + Presses");
  Hold closing = form.Need<Button>("Close").tapped.On([&] {
    form.Destroy();
    throw std::runtime_error("after closing");
  });
  Press({38, 0});  // beside its rectangle, within its reach
  Step(3);
  EXPECT_FLOAT_EQ(form.Need("Close").pose.scale.x, 0.94f);
  Release({30, 0});
  Tap({0, 0});
  EXPECT_EQ(heard, "Close.down Close.up ");
  EXPECT_THAT(errors, ElementsAre(testing::HasSubstr("after closing")));
}

TEST_F(PointerTest, ToolsSeeWhatAPlayerSees) {
  Object& form = Show(R"(Form
  Play size=200,100 + Button
    Label + Text text=Play
  Hidden at=0,200 size=100 active=no + Button + Text text=Hidden
  Away at=900,0 size=100 + Button + Text text=Away
  List at=0,-300 size=100 + RectMask
    Row at=0,-200 size=100 + Button + Text text=Row
  Cover size=120 + Image)");
  EXPECT_THAT(VisibleButtons(form), ElementsAre(&form.Need("Play")));
  EXPECT_THAT(VisibleTexts(form), ElementsAre(&form.Need<Text>("Play/Label")));

  const Aim beside = AimAt(form.Need("Play"));
  EXPECT_TRUE(beside.reached);
  EXPECT_EQ(scene.ui.pointer.At(beside.screen), &form.Need("Play"));
  form.Need<Rect>("Cover").SetWidth(300);
  EXPECT_FALSE(AimAt(form.Need("Play")).reached);
  EXPECT_EQ(AimAt(form.Need("Play")).cover, &form.Need("Cover"));
}

}  // namespace
}  // namespace engine
