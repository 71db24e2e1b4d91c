#include "engine/ui/canvas.h"
#include "engine/ui/text.h"
#include "frame/animation/tools_animation.h"
#include "tests/support/test_scene.h"

namespace game {
namespace {

using namespace ToolsAnimation;
using testing::ElementsAre;

struct Animations : testing::Test, tests::TestScene {
  auto NoteStep() {
    return [this] { steps.push_back(scene.clock.Steps()); };
  }

  AnimationMrg runner{scene.root};
  engine::Object& thing = scene.root.Add("Thing");
  std::vector<int64_t> steps;
};

TEST_F(Animations, StepsFollowEachOtherAtConstantSpeed) {
  runner.AddSequenceAnimation(SequenceAnimation()
                                  .Append(ToolsDOLocalMove(thing, {300, 0}, 1))
                                  .AppendCallback(NoteStep())
                                  .AppendInterval(0.5f)
                                  .Append(ToolsDOLocalMove(thing, {300, 100}, 0.5f))
                                  .OnComplete(NoteStep()));
  Step(15);
  EXPECT_NEAR(thing.Position().x, 75, 1e-3);
  Step(90);
  EXPECT_NEAR(thing.Position().y, 50, 1e-3);
  Step(60);
  EXPECT_EQ(thing.Position(), engine::Vec3(300, 100));
  EXPECT_THAT(steps, ElementsAre(60, 120));
}

TEST_F(Animations, OnlyAStepWhoseOwnTargetIsGoneEndsASequence) {
  engine::Object &flyer = scene.root.Add("Flyer"), &late = scene.root.Add("Late");
  const AnimationBase flight = ToolsDOLocalMove(flyer, {300, 0}, 0.5f).SetCallback([&] { flyer.Destroy(); });
  EXPECT_EQ(flight.GetEndValue(), engine::Vec3(300, 0));
  EXPECT_EQ(flight.GetCallback().size(), 1u);
  runner.AddSequenceAnimation(SequenceAnimation()
                                  .Append(flight)
                                  .Append(DORotate(thing, 90, 0.5f).SetCallback(NoteStep()))
                                  .Append(DORotate(late, 90, 0.5f))
                                  .OnComplete(NoteStep()));
  late.Destroy();
  Step(120);
  EXPECT_THAT(steps, ElementsAre(60));
}

TEST_F(Animations, ALoopReportsEachPassUntilAllAreRemoved) {
  runner.AddSequenceAnimation(SequenceAnimation().Append(DORotate(thing, 90, 0.5f)).OnComplete(NoteStep()).Loop());
  runner.AddSequenceAnimation(SequenceAnimation().AppendCallback(NoteStep()).OnComplete(NoteStep()));
  Step(75);
  runner.RemoveAll();
  Step(60);
  EXPECT_THAT(steps, ElementsAre(30, 60));
}

TEST_F(Animations, ADeadTargetOrAFailingCallStopsNoOther) {
  engine::Object& doomed = scene.root.Add("Doomed");
  runner.AddAnimation(DOLocalScale(doomed, {2, 2}, 1).SetCallback([] { FAIL(); }));
  runner.AddAnimation(DORotate(thing, 10, 0.5f).SetCallback([] { throw std::runtime_error("broken"); }));
  runner.AddAnimation(DOLocalScale(thing, {2, 2}, 1).SetCallback(NoteStep()));
  Step(10);
  doomed.Destroy();
  Step(60);
  EXPECT_THAT(steps, ElementsAre(60));
}

TEST_F(Animations, ATextCountsOnFromItsNumber) {
  EXPECT_FALSE(DOScrollText(thing, 150, 1));
  auto& text = thing.Add<engine::Text>();
  text.SetText("many");
  EXPECT_THROW(DOScrollText(thing, 150, 1), std::invalid_argument);
  text.SetText("120");
  runner.AddAnimation(*DOScrollText(thing, 150, 1.5f));
  Step(46);
  EXPECT_EQ(text.GetText(), "135");
  Step(44);
  EXPECT_EQ(text.GetText(), "150");
}

TEST_F(Animations, CurvesAndFadesStartFromWhereTheirTargetIs) {
  EXPECT_THROW(DOLocalCurveMove(thing, {}, 1), std::invalid_argument);
  auto& group = thing.Add<engine::Group>();
  thing.SetPosition({-100, 0});
  runner.AddAnimation(DOLocalCurveMove(thing, {{0, 200}, {100, 0}}, 1));
  runner.AddAnimation(DOCanvasGroupAlpha(thing, 0.5f, 1));
  Step(30);
  EXPECT_NEAR(engine::Distance(thing.Position(), {0, 100}), 0, 1e-3);
  EXPECT_NEAR(group.alpha, 0.75f, 1e-4);
}

}  // namespace
}  // namespace game
