#include <map>

#include "deriz/presentation/item_fly.h"
#include "deriz/words/bezier.h"
#include "engine/draw/sprite.h"
#include "tests/deriz/rules/still_board.h"

namespace deriz {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr Vec3 kStart{-1, -2}, kCorner{-2, -3}, kEnd{2, 4, 1};

class Flying : public testing::Test {
 protected:
  struct Call {
    bool isFinished;
    float rate;
    Vec3 position;
  };

  OnFlight Recorder() {
    return [this](bool isFinished, float rate, float) {
      calls.push_back({isFinished, rate, go ? go->World() : Vec3()});
    };
  }
  engine::Handle Start(engine::Routine flight) { return board.run.reactions.Start(std::move(flight)); }
  void NewCopy() {
    calls.clear();
    go = board.run.root.Add("copy");
    go->Add("shadow");
    go->SetActive(false);
  }

  std::map<std::string, std::function<engine::Handle(float delay)>> EveryKind() {
    const auto flourish = [](float delay) { return FlourishFlight{kStart, kCorner, kEnd, 0.5f, 1.8f, delay}; };
    return {
        {"bezier",
         [=, this](float d) {
           return Start(mover.BezierMove(go, {kStart, kCorner, kEnd, 1, d}, Recorder()));
         }},
        {"segments",
         [=, this](float d) {
           return Start(mover.SegmentMove(go, {.path = {{kStart}, {kCorner}, {kEnd}}, .delay = d}, Recorder()));
         }},
        {"shake", [=, this](float d) { return Start(mover.ShakeFly(go, flourish(d), Recorder())); }},
        {"pop", [=, this](float d) { return Start(mover.PopFly(go, flourish(d), Recorder())); }},
        {"token",
         [=, this](float d) {
           return Start(mover.StepAddFly(go, {kStart, kCorner, kEnd, 1, d}, Recorder()));
         }},
        {"rotate", [=, this](float d) { return Start(mover.RotateFly(go, 0, kEnd, 2, d, Recorder())); }},
        {"missile", [=, this](float d) { return mover.MissleFly(board.Cell(0, 0), kEnd, *go, d, Recorder()); }},
        {"prop",
         [=, this](float d) {
           return mover.InteractionToPropFly(kStart.XY(), kCorner.XY(), kEnd.XY(), *go, d, Recorder());
         }},
    };
  }

  // Expects one callback in each step, the first within the call that starts the flight, and `isFinished` in the last
  // only.
  void ExpectOneCallAStep(engine::Handle flight) {
    for (size_t steps = calls.size(); flight.Running(); ++steps) {
      ASSERT_EQ(calls.size(), steps);
      ASSERT_LT(steps, 600u);
      board.Step();
    }
    EXPECT_EQ(std::ranges::count(calls, true, &Call::isFinished), 1);
    EXPECT_TRUE(calls.back().isFinished);
  }

  StillBoard board{"1 2"};
  EliminateMove& mover = board.run.mover;
  engine::Ref<engine::Object> go;
  std::vector<Call> calls;
};

TEST_F(Flying, EveryFlightWaitsReportsEachStepAndArrivesOnce) {
  for (const auto& [kind, start] : EveryKind()) {
    SCOPED_TRACE(kind);
    NewCopy();
    const engine::Handle flight = start(0.5f);
    EXPECT_EQ(calls.size(), 1u);
    board.Step(29);
    EXPECT_EQ(go->Active(), kind == "token");  // which has taken its clock's place
    EXPECT_EQ(calls.back().rate, 0);
    board.Step();
    EXPECT_TRUE(go->Active());
    ExpectOneCallAStep(flight);
    EXPECT_LT(engine::Distance(calls.back().position.XY(), kEnd.XY()), kind == "rotate" ? 0.6f : 1e-5f);
  }
}

TEST_F(Flying, AFlightWhoseObjectGoesStillReportsItsEnd) {
  for (const auto& [kind, start] : EveryKind()) {
    for (float delay : {0.0f, 0.5f}) {
      SCOPED_TRACE(kind);
      NewCopy();
      const engine::Handle flight = start(delay);
      board.Step(3);
      go->Destroy();
      ExpectOneCallAStep(flight);
      EXPECT_LE(calls.size(), 46u);
    }
  }
}

TEST_F(Flying, TheTimeMultiplierShortensACurve) {
  NewCopy();
  ExpectOneCallAStep(Start(mover.BezierMove(
      go, {.start = kStart, .end = kEnd, .timeCost = 1.8f, .speedScale = 4, .speedAccelerate = -1.2f}, Recorder())));
  EXPECT_NEAR(calls.size() * engine::kStep, 0.49, 0.02);
  EXPECT_EQ(calls[5].position.z, 0);
  EXPECT_EQ(calls.back().position.z, 1);
}

TEST_F(Flying, ASegmentWithoutSpeedStillEnds) {
  NewCopy();
  const SegmentFlight flight{.path = {{{0, 0}}, {{1, 0}}, {{2, 0}}, {{3, 0}}}};  // no curve is set for a third segment
  ExpectOneCallAStep(Start(mover.SegmentMove(go, flight, Recorder())));
  EXPECT_TRUE(std::ranges::is_sorted(calls, {}, &Call::rate));
}

TEST_F(Flying, ASpareMoveRoundsItsCorner) {
  NewCopy();
  ExpectOneCallAStep(mover.InteractionToPropFly({0, 0}, {1, 1}, {2, 0}, *go, -1, Recorder()));
  const Vec2 controlPoints[] = {{0, 0}, {0.85f, 0.85f}, {1, 1}, {1.15f, 0.85f}, {2, 0}};
  ASSERT_GT(calls.size(), 4u);
  for (const Call& call : calls) {
    const Vec2 expected = GetBesierPoint(controlPoints, mover.curves.interToPropCurve(call.rate));
    EXPECT_LT(engine::Distance(call.position.XY(), expected), 1e-5f) << call.rate;
  }
}

TEST_F(Flying, APropSwingsDownAndRightOnItsWayToTheBonus) {
  NewCopy();
  board.run.positions.bonus = {-1, 5};
  ExpectOneCallAStep(mover.PropToBonusFly(kStart.XY(), *go, -1, Recorder()));
  EXPECT_TRUE(std::ranges::any_of(calls, [](const Call& call) { return call.position.x > kStart.x + 0.25f; }));
  EXPECT_TRUE(std::ranges::any_of(calls, [](const Call& call) { return call.position.y < kStart.y; }));
  EXPECT_EQ(calls.back().position, board.run.positions.bonus);
}

TEST_F(Flying, AMissileLiftsUpAndLeftSwingsRoundIfItMustAndStaysOnTheScreen) {
  const ControlPoints up = mover.MisslePath({1, 0}, {2, 5});
  ASSERT_EQ(up.size(), 3u);
  EXPECT_NEAR(up[1].x, 1 - 2.28, 0.46);
  EXPECT_NEAR(up[1].y, 2.28, 0.46);

  const ControlPoints down = mover.MisslePath({-3, 3}, {0, -4});
  ASSERT_EQ(down.size(), 4u);
  EXPECT_EQ(down[1].x, board.run.positions.GetCornerPosition(EliminateSceneCorner::TopLeft).x);
  EXPECT_EQ(down[2].x, board.run.positions.GetCornerPosition(EliminateSceneCorner::TopLeft).x);
}

TEST_F(Flying, LaterCopiesAreDrawnBelowEarlierOnesUntilTheBoardRests) {
  NewCopy();
  const engine::Sprite& sprite = go->Add<engine::Sprite>();
  go->Add<EliminateItemFly>();
  std::vector<int> orders;
  for (bool rests : {false, true, false}) {
    mover.SetSortingOrder(*go);
    orders.push_back(sprite.order);
    if (rests) mover.ResetSortingOrderCount();
  }
  EXPECT_THAT(orders, testing::ElementsAre(9000, 8999, 9000));
}

}  // namespace
}  // namespace deriz
