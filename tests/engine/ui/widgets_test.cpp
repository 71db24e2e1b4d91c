#include "engine/motion/sequence.h"
#include "engine/ui/drop_down.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/pointer.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/slider.h"
#include "engine/ui/text.h"
#include "engine/ui/toggle.h"
#include "engine/ui/ui.h"
#include "tests/engine/ui/ui_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;

TEST(Toggle, ReportsChangesUntilItsValueIsStableAtMostSixteenTimes) {
  UiScene ui;
  Toggle& toggle = ui.Show("Music size=100 + Toggle\n  On").Need<Toggle>();
  std::vector<bool> heard;
  Hold refusing = toggle.changed.On([&](bool on) {
    heard.push_back(on);
    toggle.SetOn(false);
  });
  toggle.SetOn(false);
  ui.Tap({});
  EXPECT_THAT(heard, ElementsAre(true, false));
  EXPECT_FALSE(toggle.object.Need("On").Active());

  int rounds = 0;
  refusing = toggle.changed.On([&](bool on) {
    ++rounds;
    toggle.SetOn(!on);
  });
  toggle.SetOn(true);
  EXPECT_EQ(rounds, 16);
}

TEST(Toggle, OnlyTheTappedTabOfARowIsOn) {
  UiScene ui;
  Object& tabs = ui.Show("Tabs\n  A at=-100,0 size=90 + Toggle exclusive isOn\n  B size=90 + Toggle exclusive");
  ui.Tap({});
  ui.Tap({});
  EXPECT_FALSE(tabs.Need<Toggle>("A").IsOn());
  EXPECT_TRUE(tabs.Need<Toggle>("B").IsOn());
}

TEST(Slider, FollowsTheFingerWithinItsRange) {
  UiScene ui;
  Object& bar =
      ui.Show("Bar size=200,40 + Slider min=10 max=20 whole\n  Fill anchor=stretch + Image\n  Handle size=20");
  ui.Press({-42, 0});
  EXPECT_EQ(bar.Need<Slider>().Value(), 13);
  EXPECT_FLOAT_EQ(bar.Need<Image>("Fill").fill, 0.3f);
  ui.Move({300, 200});
  EXPECT_EQ(bar.Need<Slider>().Value(), 20);
  EXPECT_THAT(bar.Need("Handle").Position().XY(), IsAt(100, 0));
}

TEST(DropDown, UnfoldsAboveEverythingAndFoldsAgain) {
  UiScene ui;
  Object& menu = ui.Show("Menu size=200,50 + Image + DropDown options=a,b,c\n  Label + Text");
  ui.Show("Below at=0,-200 size=300 + Image");
  ui.Tap({});
  ui.Tap({300, 300});
  ui.Tap({0, -150});
  EXPECT_EQ(menu.Need<DropDown>().Value(), 0);
  ui.Tap({});
  ui.Tap({0, -150});
  EXPECT_EQ(menu.Need<Text>("Label").GetText(), "c");
  EXPECT_EQ(menu.ChildCount(), 1);

  // At the foot of the screen the last one is still in reach.
  menu.Need<DropDown>().SetValue(0);
  Rect::Of(menu).SetAnchored({0, -600});
  ui.Tap({0, -600});
  ui.Step(15);
  ui.Tap({0, -600});
  EXPECT_EQ(menu.Need<DropDown>().Value(), 2);
}

TEST(InputField, TakesTypingOnlyWhileItHasTheFocus) {
  UiScene ui;
  InputField& field = ui.Show("Name size=200,50 + InputField limit=3\n  Text + Text\n  Placeholder").Need<InputField>();
  std::vector<std::string> ended;
  const Hold listening = field.ended.On([&](std::string text) { ended.push_back(text); });
  const auto type = [&](std::string_view text) {
    ui.scene.input.Type(text);
    ui.Step();
  };
  const auto key = [&](std::string_view name) {
    ui.scene.input.PressKey(name);
    ui.Step();
  };

  type("x");
  ui.Tap({});
  type("aß目b");
  key("backspace");
  EXPECT_FALSE(field.object.Need("Placeholder").Active());
  key("return");
  type("y");

  field.digitsOnly = true;
  field.Focus();
  type("4x2");
  ui.Tap({0, 300});
  EXPECT_THAT(ended, ElementsAre("aß", "42"));
}

TEST(InputField, TextIsTypedAtTheCaretAndRefusedTextIsLeftOut) {
  UiScene ui;
  InputField& field = ui.Show("Name size=400,50 + InputField limit=8\n  Text anchor=stretch + Text align=left wrap=no")
                          .Need<InputField>();
  field.allows = [](const std::string& text) { return text.find('!') == text.npos; };
  const auto type = [&](std::string_view text) {
    ui.scene.input.Type(text);
    ui.Step();
  };
  const auto press = [&](std::string_view keys) {
    for (const std::string_view key : Words(keys)) {
      ui.scene.input.PressKey(key);
      ui.Step();
    }
  };
  field.SetText("bread");
  field.Focus();
  ui.Step();
  const struct {
    std::string_view keys, typed, left;
  } cases[] = {
      {"", "s", "breads"},
      {"left left", "!o!", "breaods"},
      {"backspace", "", "breads"},
      {"home delete", "12345", "123reads"},
      {"end left left left delete right backspace", "ü", "123reüs"},
  };
  for (const auto& [keys, typed, left] : cases) {
    press(keys);
    type(typed);
    EXPECT_EQ(field.GetText(), left) << keys;
  }
  ui.Tap({-199, 0});
  type("0");
  EXPECT_EQ(field.GetText(), "0123reüs");
}

TEST(InputField, ATouchElsewhereLeavesAnUnfinishedLineInTheField) {
  UiScene ui;
  InputField& field = ui.Show("Chat size=200,50 + InputField keepsFocus\n  Text + Text").Need<InputField>();
  int lines = 0;
  const Hold listening = field.ended.On([&](const std::string&) { ++lines; });
  ui.Tap({});
  ui.scene.input.Type("I want to s");
  ui.Step();
  ui.Tap({0, 300});
  EXPECT_FALSE(field.Focused());
  EXPECT_EQ(field.GetText(), "I want to s");
  EXPECT_EQ(lines, 0);
}

TEST(InputField, TheBackKeyEndsTheEditingAndNothingElse) {
  UiScene ui;
  InputField& field = ui.Show("Name size=200,50 + InputField keepsFocus\n  Text + Text").Need<InputField>();
  std::string heard;
  const Hold listening[] = {field.ended.On([&](std::string text) {
                              heard += text;
                              field.SetText("");
                            }),
                            ui.scene.input.back.On([&] { heard += "back "; })};
  const auto key = [&](std::string_view name) {
    ui.scene.input.PressKey(name);
    ui.Step();
  };
  ui.Tap({});
  for (const std::string_view line : {"one ", "two "}) {
    ui.scene.input.Type(line);
    key("return");
  }
  ui.scene.input.Type("three");
  ui.Step();
  key("escape");
  EXPECT_EQ(heard, "one two ");
  EXPECT_FALSE(field.Focused());
  EXPECT_EQ(field.GetText(), "three");
  key("escape");
  EXPECT_EQ(heard, "one two back ");
}

struct ScrollViewTest : testing::Test, UiScene {
  void Flick(float perStep) {
    Press({});
    for (int i = 1; i <= 6; ++i) Move({0, i * perStep});
    Release({0, 6 * perStep});
  }

  ScrollView& view = Show(R"(List size=400 + Scroller bar=Bar
  Content anchor=stretchTop pivot=top size=0,2000
  Bar anchor=stretchRight size=20,0 + ScrollBar upright)")
                         .Need<ScrollView>();
  ScrollBar& bar = view.object.Need<ScrollBar>("Bar");
};

TEST_F(ScrollViewTest, CoastsAndSlowsDownByItsInertia) {
  Flick(20);
  const float speed = view.velocity.y;
  EXPECT_GT(speed, 400);
  Wait(1);
  EXPECT_NEAR(view.velocity.y, speed * 0.135f, 1);
  EXPECT_FLOAT_EQ(bar.Value(), view.Position().y);

  view.object.SetActive(false);
  view.object.SetActive(true);
  const Vec2 position = view.Content().Anchored();
  Step(5);
  EXPECT_EQ(view.Content().Anchored(), position);
}

TEST_F(ScrollViewTest, AFingerStopsItAndPressesNothingInIt) {
  int taps = 0;
  auto& button = Make("Button anchor=stretch + Button", view.Content().object).Need<Button>();
  const Hold counting = button.tapped.On([&] { ++taps; });
  Flick(20);
  Press({});
  const Vec2 position = view.Content().Anchored();
  Step(5);
  EXPECT_EQ(view.Content().Anchored(), position);
  Release({});
  EXPECT_EQ(taps, 0);
  Tap({});
  EXPECT_EQ(taps, 1);
}

TEST_F(ScrollViewTest, FollowsTheFingerAlsoWhenTheRowThatTookTheDragIsGone) {
  struct Taker : Component, DragHandler {
    using Component::Component;
  };
  Object& row = Make("Row anchor=stretch + Image", view.Content().object);
  row.Add<Taker>();
  Press({});
  Move({0, 40});
  row.Destroy();
  Move({0, 60});
  Move({0, 100});
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 60));
}

TEST_F(ScrollViewTest, AFlickBetweenTwoFramesMovesItToo) {
  scene.input.Press(ToScreen(canvas, {}));
  for (const float y : {40, 80, 120}) scene.input.Move(ToScreen(canvas, {0, y}));
  scene.input.Release(ToScreen(canvas, {0, 120}));
  Step(5);
  EXPECT_GT(view.Content().Anchored().y, 120);
}

TEST_F(ScrollViewTest, StretchesBeyondItsEndAndSpringsBack) {
  Flick(-30);
  EXPECT_THAT(view.Content().Anchored().y, testing::AllOf(testing::Lt(-30), testing::Gt(-150)));
  Wait(1.5);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 0));

  view.elastic = false;
  Flick(-30);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 0));
  view.Content().SetAnchored({0, 1400});
  Flick(30);
  Step(5);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 1600));
  EXPECT_EQ(view.velocity.y, 0);  // else it would take no taps yet
}

TEST_F(ScrollViewTest, TheMouseWheelScrollsItNoFartherThanItsEnds) {
  const auto turn = [&](float notches, Vec2 position = {}) {
    scene.ui.pointer.TurnWheel(ToScreen(canvas, position), notches);
    Step();
    return view.Content().Anchored().y;
  };
  EXPECT_EQ(turn(-1), 120);
  EXPECT_EQ(turn(-1, {300, 0}), 120);  // beside it
  EXPECT_EQ(turn(5), 0);
  EXPECT_EQ(turn(-100), 1600);
}

TEST_F(ScrollViewTest, GoesWhereItIsToldAndComesBackWhenItsContentShrinks) {
  Sequence(view.object).Scroll(view, {0, 0.5f}, 0.2f).Go();
  Wait(0.2);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 800));
  bar.SetValue(0);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 1600));
  Step(2);

  view.Content().SetHeight(100);
  Wait(2);
  EXPECT_THAT(view.Content().Anchored(), IsAt(0, 0));
}

}  // namespace
}  // namespace engine
