#include "engine/core/format.h"
#include "engine/draw/camera.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "frame/components.h"
#include "frame/forms/base_item.h"
#include "frame/forms/event_trigger_listener.h"
#include "frame/forms/window_sort_mgr.h"
#include "tests/support/test_app.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

constexpr Topic<> kPing{"ping"};
constexpr engine::Vec2 kCorner{10, 10};

// Notes what is done to it, and closes when asked to.
class Probe : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  using BaseUIForm::ReceiveMessage;
  using BaseUIForm::RemoveMessage;

  void Display() override {
    BaseUIForm::Display();
    calls += "display ";
  }
  void Hiding() override {
    BaseUIForm::Hiding();
    calls += "hide ";
  }
  void Redisplay() override {
    BaseUIForm::Redisplay();
    calls += "redisplay ";
  }
  void Freeze() override {
    BaseUIForm::Freeze();
    calls += "freeze ";
  }
  void OnClose() override { CloseUIForm(); }

  std::string calls;
};

class Knob : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::RemoveButtonObjectEvent;
  using BaseItem::RigisterButtonObjectEvent;
  using BaseItem::RigisterButtonObjectEvent2;

  void A() { clicks += 'A'; }
  void B(engine::Object& touched) { clicks += touched.Name(); }

  std::string clicks;
};

struct FormManager : testing::Test, tests::TestApp {
  FormManager() {
    RegisterComponents<Probe, Knob>(scene.assets);
    for (const char* name : {"One", "Two", "Three"}) Write(name, "");
    for (const char* name : {"Lower", "Upper"}) Write(name, "kind=PopUp backdrop=Translucence");
    for (const char* name : {"Card1", "Card2"}) Write(name, "mode=ReverseChange");
    Write("Cover", "kind=PopUp mode=HideOther backdrop=Lucency opening=Enlarge");
    Write("Brief", "closeDelete");
    Write("Bar", "kind=Fixed fixedHierarchy", "order=450");
    WriteAsset("templates/UIPrefabs/Forms/Hollow.tpl", "Hollow + Canvas\n");
    StartWithoutForms();
  }

  void Write(std::string_view name, std::string_view settings, std::string_view canvas = "") const {
    WriteAsset(engine::Format("templates/UIPrefabs/Forms/{0}.tpl", name),
               engine::Format("{0} anchor=stretch + Canvas {2} + Probe {1}\n"
                              "  Inner + Canvas order=3\n"
                              "    Spark + Sprite order=7\n"
                              "  B size=400,400 + Image + Knob\n",
                              name, settings, canvas));
  }
  Probe& Show(std::string_view name) { return *app.ui.ShowUIForms<Probe>(name); }
  engine::Object& Backdrop() const { return app.ui.mask.Panel(); }

  // Presses in the middle, moves this many canvas units away and back, and lets go.
  void Wander(float units) {
    const engine::Vec2 middle{540, 960};
    scene.input.Press(middle);
    Step();
    scene.input.Move(middle + engine::Vec2{units * 1.5f, 0});
    Step();
    scene.input.Move(middle);
    Step();
    scene.input.Release(middle);
    Step();
  }
};

TEST_F(FormManager, EachNewFormLiesAHundredAboveThoseThatAreNotFixed) {
  EXPECT_EQ(Show("One").SortingOrder(), 100);
  Probe& bar = Show("Bar");
  EXPECT_EQ(Show("Two").SortingOrder(), 200);
  EXPECT_EQ(Show("Three").SortingOrder(), 300);
  EXPECT_EQ(Show("One").SortingOrder(), 100);
  EXPECT_EQ(Show("One").calls, "display ");

  EXPECT_EQ(bar.object.Need<engine::Canvas>("Inner").order, 403);
  EXPECT_EQ(bar.object.Need<engine::Sorted>("Inner/Spark").order, 407);
  EXPECT_EQ(bar.object.Parent()->Name(), "Fixed");
  EXPECT_EQ(app.ui.CurrentShowUIFormsTopName(), "Bar");
}

TEST_F(FormManager, TapsOnTheBackdropCloseTheUpperPopUpAndThenTheLower) {
  const engine::Camera& camera = *engine::Camera::Showing(Backdrop());
  const int depth = camera.order;
  Show("Lower");
  Show("Upper");
  EXPECT_EQ(Backdrop().Need<engine::Canvas>().order, 199);
  EXPECT_FLOAT_EQ(Backdrop().Need<engine::Image>().Alpha(), 208.0f / 255);
  EXPECT_EQ(camera.order, depth + 200);

  Tap(kCorner);
  EXPECT_THAT(Forms(), ElementsAre("Lower"));
  EXPECT_EQ(Backdrop().Need<engine::Canvas>().order, 99);
  Tap(kCorner);
  EXPECT_THAT(Forms(), ElementsAre("Lower")) << "a double tap closes one";
  Wait(0.3);
  Tap(kCorner);
  EXPECT_THAT(Forms(), IsEmpty());
  EXPECT_FALSE(Backdrop().Active());
  EXPECT_EQ(camera.order, depth);
}

TEST_F(FormManager, PopUpsOpenWithTheirAnimation) {
  const engine::Object &bouncing = Show("Lower").object, &growing = Show("Cover").object;
  EXPECT_FLOAT_EQ(bouncing.Scale().x, 1.08f);
  Wait(0.1);
  EXPECT_NEAR(growing.Scale().x, 0.8f, 1e-3);
  Wait(0.1);
  EXPECT_EQ(bouncing.Scale(), (engine::Vec2{1, 1}));
  EXPECT_EQ(growing.Scale(), (engine::Vec2{1, 1}));
}

TEST_F(FormManager, StackedFormsAreNeverTheTopAndCloseFromTheTop) {
  Probe &first = Show("Card1"), &second = Show("Card2");
  EXPECT_EQ(app.ui.CurrentShowUIFormsTop(), nullptr);
  app.ui.CloseUIForms("Card1");
  EXPECT_EQ(first.calls, "display freeze redisplay ");
  EXPECT_EQ(second.calls, "display hide ");

  app.Afresh();
  EXPECT_EQ(app.ui.ShowCurrentStackUIFormsCount(), 0);
  EXPECT_EQ(Show("Card2").calls, "display ");
}

TEST_F(FormManager, AFormThatHidesTheOthersBringsThemBackAndLeavesNoBackdrop) {
  Probe &shown = Show("One"), &stacked = Show("Card1");
  Show("Cover");
  EXPECT_THAT(Forms(), ElementsAre("Cover"));
  EXPECT_EQ(app.ui.ShowCurrentUIFormsCount(), 2);
  Back();
  EXPECT_EQ(shown.calls, "display hide redisplay ");
  EXPECT_EQ(stacked.calls, "display hide redisplay ");
  EXPECT_FALSE(Backdrop().Active());
}

TEST_F(FormManager, ClosingKeepsAFormUnlessItIsToBeDeleted) {
  const engine::Ref<Probe> kept = Show("One"), brief = Show("Brief");
  app.ui.CloseALLUIForms(true);
  EXPECT_THAT(Forms(), ElementsAre("Brief"));
  app.ui.CloseALLUIForms(false);
  EXPECT_FALSE(brief);
  EXPECT_EQ(app.ui.ShowALLUIFormCount(), 1);
  EXPECT_EQ(&Show("One"), kept.Get());
}

TEST_F(FormManager, ARestartLeavesNoFormBehind) {
  const engine::Ref<Probe> brief = Show("Brief"), popUp = Show("Lower");
  app.Afresh();
  EXPECT_FALSE(brief || popUp);
  EXPECT_FALSE(Backdrop().Active());
}

TEST_F(FormManager, WhatIsNotAFormIsLoggedAndShowsNothing) {
  EXPECT_EQ(app.ui.ShowUIForms("Nowhere"), nullptr);
  EXPECT_THAT(logged, Contains("出现不可以预估的错误，请检查，参数 uiFormName=Nowhere"));
  EXPECT_EQ(app.ui.ShowUIForms("Hollow"), nullptr);
  EXPECT_THAT(errors, Contains(HasSubstr("uiFormName=Hollow")));
  EXPECT_EQ(app.ui.ShowALLUIFormCount(), 0);
}

TEST_F(FormManager, AFormListensWhileHiddenButNotOnceDestroyed) {
  std::string heard;
  Show("One").ReceiveMessage(kPing, [&] { heard += "1"; });
  Show("Brief").ReceiveMessage(kPing, [&] { heard += "b"; });
  app.ui.CloseALLUIForms(false);
  app.messages.SendMessage(kPing);
  EXPECT_EQ(heard, "1");

  Show("Two").RemoveMessage(kPing);
  EXPECT_FALSE(app.messages.HasListener(kPing));
}

TEST_F(FormManager, APressThatWanderedTooFarIsNotAClickEvenIfItComesBack) {
  auto& knob = Show("One").object.Need<Knob>("B");
  knob.RigisterButtonObjectEvent(knob.object, {&knob, &Knob::A});
  Wander(60);
  EXPECT_EQ(knob.clicks, "");
  Wander(45);
  EXPECT_EQ(knob.clicks, "A");

  // Let go elsewhere.
  scene.input.Press({540, 960});
  Step();
  scene.input.Release(kCorner);
  Step();
  Tap("B");
  EXPECT_EQ(knob.clicks, "AA");
}

TEST_F(FormManager, TapHandlersAreReplacedOrChained) {
  auto& knob = Show("One").object.Need<Knob>("B");
  knob.RigisterButtonObjectEvent(knob.object, [] { FAIL(); });
  knob.RigisterButtonObjectEvent(knob.object, {&knob, &Knob::A});
  knob.RigisterButtonObjectEvent2(knob.object, {&knob, &Knob::B});
  knob.RigisterButtonObjectEvent2(knob.object, {&knob, &Knob::A});
  knob.RigisterButtonObjectEvent(nullptr, [] {});
  Tap("B");
  knob.RemoveButtonObjectEvent(knob.object, {&knob, &Knob::A});
  Tap("B");
  EXPECT_EQ(knob.clicks, "ABAAB");
}

TEST_F(FormManager, APressSelectsUntilTheNextPressElsewhere) {
  auto& listener = EventTriggerListener::Get(Show("One").object.Need("B"));
  int selections = 0, updates = 0;
  listener.onSelect = {[&] { ++selections; }};
  listener.onUpdateSelect = {[&] { ++updates; }};
  Tap("B");
  Tap("B");
  EXPECT_EQ(selections, 1);
  EXPECT_GT(updates, 0);

  Tap(kCorner);
  updates = 0;
  Step(3);
  EXPECT_EQ(updates, 0);
}

TEST_F(FormManager, TheSortKeeperFollowsItsWindow) {
  engine::Object& window = Show("One").object;
  auto& inner = window.Need<engine::Canvas>("Inner");
  inner.order = 3;
  auto& keeper = window.Add<WindowSortMgr>();
  keeper.ForceUpdateSortingOrder();
  window.Need<engine::Canvas>().order = 500;
  keeper.UpdateSortingLayer(false);
  EXPECT_EQ(inner.order, 503);
}

TEST_F(FormManager, AChildsComponentCanBeReplaced) {
  engine::Object& form = Show("One").object;
  const engine::Ref<Knob> old = form.Need<Knob>("B");
  const Knob* added = TavrinHelper::AddChildNodeCompnent<Knob>(form, "B");
  Step();
  EXPECT_FALSE(old);
  EXPECT_THAT(form.All<Knob>(), ElementsAre(added));
}

}  // namespace
}  // namespace game
