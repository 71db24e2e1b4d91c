// The flights that lay out their own path: missiles, props and the token for extra moves.
#include <algorithm>
#include <cmath>

#include "deriz/board/cells/cell.h"
#include "deriz/presentation/display_positions.h"
#include "deriz/rules/flight_host.h"
#include "deriz/rules/flights.h"
#include "deriz/rules/flying_body.h"
#include "deriz/words/move_config.h"
#include "engine/core/paintable.h"
#include "engine/core/random.h"

namespace deriz {
namespace {

using engine::kPi;
using engine::kStep;
using engine::NextStep;
using engine::Routine;
using engine::Vec2;
using engine::Vec3;

constexpr float kMinLift = 3 * GRID_SIDE_SIZE;
constexpr float kMissileTimePerUnit = 0.03f;
constexpr float kMissileStartAngle = 45;
constexpr float kTokenShadowCornerScale = 0.45f;

constexpr float kSpiralFirstRadius = GRID_SIDE_SIZE / 10;
constexpr float kOrbitRadius = GRID_SIDE_SIZE;
constexpr float kTurnPace = 0.6f * kPi;
constexpr float kTangentPace = 1.5f;

float LengthOf(const ControlPoints& points) {
  float length = 0;
  for (size_t i = 1; i < points.size(); ++i) length += engine::Distance(points[i - 1], points[i]);
  return length;
}

// The larger the `share`, the nearer the curve comes to its corner.
ControlPoints RoundedCorner(Vec2 start, Vec2 corner, Vec2 end, float share) {
  return {start, engine::Lerp(start, corner, share), corner, engine::Lerp(end, corner, share), end};
}

Vec3 OnCircle(Vec3 centre, float radians, float radius) {
  return centre + Vec3(std::cos(radians), std::sin(radians)) * radius;
}

// The first angle from `now` on at which the orbit's tangent points at `end`; `now` if `end` lies inside it.
float LeavingAngle(Vec3 centre, Vec3 end, float now) {
  const float distance = engine::Distance(centre.XY(), end.XY());
  if (distance < kOrbitRadius) return now;
  float angle = (engine::AngleOf((end - centre).XY()) - 90) * engine::kRadiansPerDegree;
  angle += std::asin(kOrbitRadius / distance);
  while (angle < now) angle += 2 * kPi;
  return angle;
}

Routine DelayShowMissleFlyGO(float delay, Flights::Flier go) {
  co_await engine::Seconds(delay);
  if (go) go->SetActive(true);
}

}  // namespace

Vec2 Flights::LimitToScreen(Vec2 point) const {
  const Vec2 low = level.Positions().GetCornerPosition(EliminateSceneCorner::BottomLeft);
  const Vec2 high = level.Positions().GetCornerPosition(EliminateSceneCorner::TopRight);
  return {std::max(low.x, std::min(high.x, point.x)), std::max(low.y, std::min(high.y, point.y))};
}

ControlPoints Flights::MisslePath(Vec2 start, Vec2 target) {
  const auto roughly = [this](float size) {
    const float x = size * level.Random().Real(0.8f, 1.2f);
    return Vec2{x, size * level.Random().Real(0.8f, 1.2f)};
  };
  const float height = std::max(std::sqrt(engine::Distance(start, target)), kMinLift);
  const Vec2 lift = LimitToScreen(start + roughly(height) * Vec2{-1, 1});
  const Vec2 ahead = target - lift;
  if (ahead.y >= 0 || ahead.x <= 0) return {start, lift, target};

  // Swings to one side first: straight on, it would fly back over its start.
  const Vec2 swing = roughly(engine::Length(ahead));
  return {start, lift, LimitToScreen(ahead.x > -ahead.y ? lift + swing : lift - swing), target};
}

engine::Handle Flights::MissleFly(const EliminateGrid& missleGrid, Vec3 targetPosition, engine::Object& go, float delay,
                                  OnFlight onComplete) {
  const ControlPoints points = MisslePath(missleGrid.Position().XY(), targetPosition.XY());
  const float time = LengthOf(points) * kMissileTimePerUnit + level.Random().Real(0.2f, 0.35f);
  delay = std::max(delay, 0.0f);
  SetSortingOrder(go);
  go.SetWorld(points.front());
  go.SetAngle(kMissileStartAngle);
  routines.Run(DelayShowMissleFlyGO(delay, go));
  return routines.Run(BezierMoveN(go,
                                  {.points = points,
                                   .timeCost = time,
                                   .delay = delay + EliminateMoveConfig::missleFlyDelay,
                                   .shouldRotate = true,
                                   .moveCurve = &curves.missleFlyCurve},
                                  std::move(onComplete)));
}

engine::Handle Flights::InteractionToPropFly(Vec2 startP, Vec2 cornerP, Vec2 endP, engine::Object& flyGO, float delay,
                                             OnFlight onComplete) {
  const ControlPoints points = RoundedCorner(startP, cornerP, endP, 0.85f);
  const BezierNFlight flight{.points = points,
                             .timeCost = LengthOf(points) * EliminateMoveConfig::stepToPropFlyTimeCost,
                             .delay = delay,
                             .moveCurve = &curves.interToPropCurve};
  return routines.Run(BezierMoveN(flyGO, flight, std::move(onComplete)));
}

engine::Handle Flights::PropToBonusFly(Vec2 startP, engine::Object& flyGO, float delay, OnFlight onComplete) {
  const float right = level.Random().Real(GRID_SIDE_SIZE, 6 * GRID_SIDE_SIZE);
  const float down = level.Random().Real(-3 * GRID_SIDE_SIZE, -2 * GRID_SIDE_SIZE);
  const ControlPoints points = RoundedCorner(startP, startP + Vec2{right, down}, level.Positions().bonus.XY(), 0.1f);
  const BezierNFlight flight{.points = points,
                             .timeCost = LengthOf(points) * EliminateMoveConfig::bonusTimeCoinFlyTimeCost,
                             .delay = delay,
                             .moveCurve = &curves.propToBonusCurve};
  return routines.Run(BezierMoveN(flyGO, flight, std::move(onComplete)));
}

Routine Flights::RotateFly(Flier go, float startRadiunAngle, Vec3 end, float speed, float delay, OnFlight onComplete) {
  FlyingBody body(go, std::move(onComplete));
  if (delay > 0) co_await body.Wait(delay);
  if (!body.Exists()) co_return body.ReportEnd();

  const Vec3 centre = body->World();
  SetSortingOrder(*body);
  body.Appear(centre);
  const float turnStep = kStep * kTurnPace * speed;

  float turned = 0;
  while (turned < kPi && body.IsThere()) {
    const float radius = engine::Lerp(kSpiralFirstRadius, kOrbitRadius, turned / kPi);
    const float moved = body.MoveTo(OnCircle(centre, startRadiunAngle + turned, radius), /*faceMotion=*/true);
    turned += turnStep;
    body.Report(turned / kPi * 0.25f, moved);
    co_await NextStep{};
  }

  const float leaving = LeavingAngle(centre, end, startRadiunAngle + turned);
  while (startRadiunAngle + turned < leaving && body.IsThere()) {
    const float moved = body.MoveTo(OnCircle(centre, startRadiunAngle + turned, kOrbitRadius), /*faceMotion=*/true);
    turned += turnStep;
    body.Report((leaving - startRadiunAngle - turned) / leaving * 0.5f, moved);
    co_await NextStep{};
  }

  const Vec3 from = body.Position();
  if (body.IsThere()) body.Face((end - from).XY());
  float pace = kTangentPace / (engine::Distance(from.XY(), end.XY()) + 0.2f);
  for (float progress = kStep * pace * speed; progress < 1 && body.IsThere();) {
    const float moved = body.MoveTo(engine::Lerp(from, end, progress));
    pace += kTangentPace * kStep;
    progress += kStep * pace * speed;
    body.Report(progress, moved);
    co_await NextStep{};
  }
  body.ReportEnd();
}

Routine Flights::StepAddFly(Flier go, TokenFlight flight, OnFlight onComplete) {
  FlyingBody body(go, std::move(onComplete));
  body.Appear(flight.start);
  const engine::Object* shineObject = body->Find("shine");
  engine::Paintable* shine = shineObject ? shineObject->Get<engine::Paintable>() : nullptr;
  const Bend<Vec3> shadowOffset{{}, kHighShadowOffset, {}};
  const Bend<Vec2> shadowScale{body->Scale(), body->Scale() * kTokenShadowCornerScale, {1, 1}};

  // It stands in for the clock while it waits.
  const int64_t steps = engine::StepsFor(flight.timeCost);
  for (int64_t step = -engine::StepsFor(flight.delay); step < steps && body.IsThere(); ++step) {
    if (step == 0) level.OnTakeOff(EliminateSoundType::StepAddFly);
    const float progress = static_cast<float>(std::max<int64_t>(step, 0)) * kStep / flight.timeCost;
    const float rate = curves.stepAddPositionCurve(progress);
    const float speed = body.MoveTo(GetBesierRateValue(flight.start, flight.corner, flight.end, rate).XY());
    body->SetScale(curves.stepAddScaleCurve(progress));
    body.PlaceShadow(shadowOffset(progress), shadowScale(progress));
    if (shine) shine->SetColor({1, 1, 1, curves.stepAddShineCurve(progress)});
    body.Report(progress, speed);
    co_await NextStep{};
  }
  body.Arrive(flight.end);
}

}  // namespace deriz
