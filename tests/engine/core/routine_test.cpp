#include "engine/core/routine.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/routines.h"
#include "tests/support/test_scene.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct RoutineTest : testing::Test, tests::TestScene {
  Routine Note(std::string what, double after) {
    co_await Seconds(after);
    notes.push_back(Format("{0}@{1}", what, scene.clock.Steps()));
  }
  Routine Locked(Routine inner) {
    ++locks;
    const Hold lock([this] { --locks; });
    co_await inner;
  }
  Routine Then(Routine first, std::string what) {
    co_await first;
    co_await Note(what, 0);
  }
  Routine Await(Handle handle) { co_await handle; }
  Routine Fail() {
    co_await NextStep{};
    throw std::runtime_error("burnt");
  }

  std::vector<std::string> notes;
  int locks = 0;
  Component& owner = scene.root.Add("form").Add<Component>();
};

TEST(StepsFor, EveryWholeNumberOfStepsIsMetExactly) {
  for (int steps = 1; steps <= 36'000; ++steps) ASSERT_EQ(StepsFor(static_cast<float>(steps) / 60), steps);
  EXPECT_EQ(StepsFor(0.001), 1);
}

TEST_F(RoutineTest, WaitsCountFromTheStepThatBeginsThem) {
  Step(7);
  owner.Run(Note("half", 0.5));
  owner.Run(Note("zero", 0));
  owner.Run(Note("negative", -1));
  owner.Run(After(0.1f, [&] { owner.Run(Note("inner", 0.4f)); }));
  Step(60);
  EXPECT_THAT(notes, ElementsAre("zero@7", "negative@7", "half@37", "inner@37"));
}

TEST_F(RoutineTest, AWaitingRoutineGoesOnInTheStepInWhichTheLastAwaitedOneEnds) {
  owner.Run(Then(AllOf(Note("a", 0.05), Note("b", 0), Note("c", 0.1)), "all"));
  owner.Run(Then(AllOf(Note("d", 0)), "at once"));
  const Handle other = owner.Run(Note("e", 0.1));
  owner.Run(Then(Await(other), "handle"));
  Step(10);
  EXPECT_THAT(notes, ElementsAre("b@0", "d@0", "at once@0", "a@3", "c@6", "all@6", "e@6", "handle@6"));
}

TEST_F(RoutineTest, StoppingEndsWhatItAwaitsAndGivesLocksBack) {
  const Handle handle = owner.Run(Locked(AllOf(Locked(Note("a", 1)), Locked(Note("b", 1)))));
  scene.routines.Run(Then(Await(handle), "waiter"));
  EXPECT_EQ(locks, 3);
  handle.Stop();
  handle.Stop();
  EXPECT_EQ(locks, 0);
  Wait(2);
  EXPECT_THAT(notes, ElementsAre("waiter@1"));
}

TEST_F(RoutineTest, AnInactiveObjectRunsNoRoutines) {
  owner.Run(Note("before", 0.1));
  owner.object.SetActive(false);
  EXPECT_FALSE(owner.Run(Note("while off", 0)).Running());
  owner.object.SetActive(true);
  Wait(1);
  EXPECT_THAT(notes, ElementsAre());
}

TEST_F(RoutineTest, AFailureIsLoggedWithItsPathAndStopsNoOther) {
  owner.Run(Locked(Then(Fail(), "after the failure")));
  owner.Run(Then(AllOf(Fail(), Note("sibling", 0.05)), "all"));
  Wait(1);
  EXPECT_THAT(errors, ElementsAre(HasSubstr("form: burnt"), HasSubstr("form: burnt")));
  EXPECT_THAT(notes, ElementsAre("sibling@3", "all@3"));
  EXPECT_EQ(locks, 0);
}

TEST_F(RoutineTest, ASignalWakesOnceAndItsCallbackOutlivesIt) {
  std::function<void()> callback;
  {
    Signal signal;
    callback = signal.Callback();
    owner.Run(Then(Await(signal.Wait()), "woken"));
    Step(2);
    callback();
    callback();
    owner.Run(Then(Await(signal.Wait()), "late"));
  }
  callback();
  EXPECT_THAT(notes, ElementsAre("woken@2", "late@2"));
}

TEST_F(RoutineTest, ItMayEndItselfInAnyWayAndOrder) {
  int order[] = {0, 1, 2, 3, 4};
  do {
    Object& form = scene.root.Add("form");
    Component& self = form.Add("button").Add<Component>();
    Handle handle;
    const std::function<void()> actions[] = {
        [&] { handle.Stop(); },         [&] { self.Run(Locked(Note("started", 1))); },
        [&] { form.SetActive(false); }, [&] { self.object.Destroy(); },
        [&] { self.StopRoutines(); },
    };
    const auto doAll = [&] {
      for (const int action : order) actions[action]();
      EXPECT_GE(locks, 2) << "its own and its parent's locals last until it waits";
    };
    handle = self.Run(Locked(Then(AllOf(Locked(After(0.1, doAll)), Locked(Note("sibling", 1))), "ran on")));
    Wait(2);
    ASSERT_EQ(locks, 0);
  } while (std::ranges::next_permutation(order).found);
  EXPECT_THAT(notes, ElementsAre());
}

}  // namespace
}  // namespace engine
