#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Probe : Component {
  Probe(Object& object, std::vector<std::string>& notes) : Component(object), notes(notes) {}
  void Note(std::string_view what) { notes.push_back(Format("{0} {1}", object.Name(), what)); }
  void Create() override { Note("create"); }
  void Enabled() override { Note("on"); }
  void Disabled() override { Note("off"); }
  void Start() override { Note("start"); }
  void Update() override {
    Note("update");
    if (action) std::exchange(action, nullptr)();
  }
  void LateUpdate() override { Note("late"); }

  std::vector<std::string>& notes;
  std::function<void()> action;
};

struct ObjectTest : testing::Test, tests::TestScene {
  Probe& Make(std::string name) { return scene.root.Add(name).Add<Probe>(notes); }
  std::vector<std::string> TakeNotes() { return std::exchange(notes, {}); }
  std::vector<std::string> notes;
};

TEST_F(ObjectTest, AStepRunsItsPhasesInOrder) {
  Probe& a = Make("a");
  Sequence(a.object).Then([&] { a.Note("tween"); }).Go();
  a.Run(After(kStep, [&] { a.Note("routine"); }));
  scene.Post([&] { Make("b"); });
  Step();
  EXPECT_THAT(notes, ElementsAre("a create", "a on", "b create", "b on", "a start", "b start", "a update", "b update",
                                 "a routine", "a tween", "a late", "b late"));
}

TEST_F(ObjectTest, APhaseGoesOnWhenComponentsAreAddedDestroyedOrThrow) {
  Probe &a = Make("a"), &b = Make("b"), &c = Make("c");
  const Ref<Probe> refToB = b;
  Step();
  a.action = [&] {
    b.object.Destroy();
    EXPECT_FALSE(refToB);
    EXPECT_FALSE(Ref<Probe>(b));
    Make("d");
    throw std::runtime_error("burnt");
  };
  c.action = [&] {
    c.object.Destroy();
    c.Note("finishes");
  };
  TakeNotes();
  Step();
  EXPECT_THAT(TakeNotes(),
              ElementsAre("a update", "b off", "d create", "d on", "c update", "c off", "c finishes", "a late"));
  EXPECT_THAT(errors, ElementsAre("a: burnt"));
  Step();
  EXPECT_THAT(TakeNotes(), ElementsAre("d start", "a update", "d update", "a late", "d late"));
}

TEST_F(ObjectTest, StartWaitsUntilAllObjectsAboveAreActive) {
  Object& parent = scene.root.Add("parent");
  parent.SetActive(false);
  Probe& child = parent.Add("child").Add<Probe>(notes);
  Step();
  EXPECT_TRUE(child.object.Active() && !child.object.ActiveInTree());
  child.enabled = false;
  child.object.SetParent(scene.root, Keep::Local);
  Step(2);
  EXPECT_THAT(notes, ElementsAre("child create", "child on", "child start"));
}

TEST_F(ObjectTest, ANewParentKeepsTheWorldPositionIfAsked) {
  Object& parent = scene.root.Add("parent");
  parent.SetPosition({10, 0, 1});
  parent.SetAngle(90);
  parent.SetScale({-2, 2});
  Object& child = scene.root.Add("child");
  child.SetPosition({4, 6, 3});
  child.SetAngle(30);
  const Vec2 corner = child.ToWorld()({1, 1});

  child.SetParent(parent, Keep::World);
  EXPECT_LT(Distance(child.World(), Vec3(4, 6, 3)), 1e-4);
  EXPECT_LT(Distance(child.ToWorld()({1, 1}), corner), 1e-4);
  EXPECT_THROW(parent.SetParent(child, Keep::Local), std::logic_error);
}

TEST_F(ObjectTest, LookUpsFollowTheOrderOfTheTree) {
  Object& wave = scene.root.Add("wave");
  Object& deep = wave.Add("show").Add("bear");
  Object& shallow = wave.Add("bear");
  deep.tag = shallow.tag = "coin";
  EXPECT_EQ(scene.root.Find("wave/show/bear"), &deep);
  EXPECT_EQ(wave.Search("bear"), &deep);
  shallow.SetIndex(0);
  EXPECT_THAT(scene.Tagged("coin"), ElementsAre(&shallow, &deep));
  EXPECT_THAT([&] { wave.Need<Probe>("show/fox"); }, testing::ThrowsMessage<std::runtime_error>(HasSubstr("show/fox")));

  wave.Destroy(0.5f);
  Step(29);
  EXPECT_TRUE(scene.root.Find("wave"));
  Step();
  EXPECT_FALSE(scene.root.Find("wave"));
}

TEST(EventTest, HandlersMayChangeOrDestroyIt) {
  auto event = std::make_unique<Event<>>();
  std::string calls;
  Hold second, added;
  const Hold first = event->On([&] {
    calls += '1';
    second.End();
    added = event->On([&] { calls += '+'; });
    event.reset();
  });
  second = event->On([&] { calls += '2'; });
  const Hold third = event->On([&] { calls += '3'; });
  event->Raise();
  EXPECT_EQ(calls, "13");
}

}  // namespace
}  // namespace engine
