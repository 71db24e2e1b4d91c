#include "deriz/rules/flights.h"

#include <algorithm>

#include "deriz/presentation/item_fly.h"
#include "deriz/rules/flight_host.h"
#include "deriz/rules/flying_body.h"
#include "deriz/words/bezier.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"
#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using engine::kStep;
using engine::NextStep;
using engine::Routine;
using engine::Vec2;
using engine::Vec3;

constexpr float timeScaleMin = 0.1f;
constexpr float kFirstProgress = 0.01f;
// A segment's curve may fall to nothing, and the flight must still end.
constexpr float kMinSpeed = 0.5f;
constexpr float kSpeedPerUnit = 0.1f;
constexpr float kSidewaysAngle = 30;
// The flight after a flourish starts fast and slows down.
constexpr float kFollowOnSpeedScale = 4;
constexpr float kFollowOnAccelerate = -1.2f;

// On a curve a copy swells towards the corner, while its shadow shrinks and lags behind.
class Swell {
 public:
  Swell(const FlyingBody& body, float cornerScale, Vec3 shadowCorner)
      : scale{body->Scale(), {cornerScale, cornerScale}, {1, 1}} {
    if (!body.Shadow()) return;
    const Vec2 size = body.Shadow()->Scale();
    shadowOffset = {body.Shadow()->World() - body.Position(), shadowCorner, {}};
    shadowScale = {size, size * EliminateMoveConfig::targetShadowCornerScale, size};
  }

  void Apply(FlyingBody& body, float rate) const {
    body->SetScale(scale(rate));
    body.PlaceShadow(shadowOffset(rate), shadowScale(rate));
  }

 private:
  Bend<Vec2> scale, shadowScale;
  Bend<Vec3> shadowOffset;
};

float PlaneDistance(Vec3 a, Vec3 b) { return engine::Distance(a.XY(), b.XY()); }

}  // namespace

Flights::Flights(engine::Scene& scene, FlightHost& level)
    : curves(scene.assets.Settings<MoveCurves>(EliminateConstant::FUNCTION_MOVER)), level(level), routines(scene) {}

void Flights::SetSortingOrder(engine::Object& go) {
  if (auto* copy = go.Get<EliminateItemFly>()) copy->SetSortingOrder(flyGOSortingOrderCount--);
}

Routine Flights::BezierMove(Flier go, BezierFlight flight, OnFlight onComplete) {
  FlyingBody body(go, std::move(onComplete));
  if (flight.delay > 0) co_await body.Wait(flight.delay);
  if (!body.Exists()) co_return body.ReportEnd();

  if (flight.shouldPlayTargetCollectSound) level.OnTakeOff(EliminateSoundType::TargetFly);
  if (flight.shouldResetSortingOrder) SetSortingOrder(*body);
  body.Appear(flight.start);
  const Swell swell(body, flight.cornerScale, kHighShadowOffset);

  float elapsed = kStep * flight.speedScale;
  float progress = elapsed / flight.timeCost;
  while (elapsed < flight.timeCost && body.IsThere()) {
    const float rate = flight.needCurve ? curves.targetFlyCurve(progress) : progress;
    const Vec3 point = GetBesierRateValue(flight.start, flight.corner, flight.end, rate);
    if (!flight.shouldRotate && flight.animaCurve) body->SetAngle((*flight.animaCurve)(progress));
    const float speed = body.MoveTo(point.XY(), flight.shouldRotate);
    swell.Apply(body, progress);

    elapsed += kStep * flight.speedScale;
    progress = elapsed / flight.timeCost;
    flight.speedScale = std::max(flight.speedScale + flight.speedAccelerate * kStep, timeScaleMin);
    body.Report(progress, speed);
    co_await NextStep{};
  }
  body.Arrive(flight.end);
}

Routine Flights::BezierMoveN(Flier go, BezierNFlight flight, OnFlight onComplete) {
  FlyingBody body(go, std::move(onComplete));
  if (flight.delay > 0) co_await body.Wait(flight.delay);
  if (!body.Exists()) co_return body.ReportEnd();

  if (flight.shouldResetSortingOrder) SetSortingOrder(*body);
  body.Appear(flight.points.front());
  const Swell swell(body, flight.cornerScale, kLowShadowOffset);
  std::vector<int>& weights = pascalTriangleMap[flight.points.size()];
  if (weights.empty()) weights = CountPascalTriangle(static_cast<int>(flight.points.size()));

  const float pace = 1 / std::max(flight.timeCost, kStep);
  for (float progress = kFirstProgress; progress < 1 && body.IsThere();) {
    progress += kStep * pace;
    const float rate = flight.moveCurve ? (*flight.moveCurve)(progress) : progress;
    const Vec2 point = GetBesierPoint(weights, {flight.points.begin(), flight.points.end()}, rate);
    const float speed = body.MoveTo(point, flight.shouldRotate && progress < 1);
    swell.Apply(body, rate);
    body.Report(progress, speed);
    co_await NextStep{};
  }
  body.Arrive(flight.points.back());
}

Routine Flights::SegmentMove(Flier go, SegmentFlight flight, OnFlight onComplete) {
  FlyingBody body(go, std::move(onComplete));
  if (flight.delay > 0) co_await body.Wait(flight.delay);
  if (!body.Exists()) co_return body.ReportEnd();

  if (flight.shouldPlayTargetCollectSound) level.OnTakeOff(EliminateSoundType::TargetFly);
  if (flight.shouldResetSortingOrder) SetSortingOrder(*body);
  const auto& path = flight.path;
  const auto& speeds = flight.moveType == SegmentMoveType::Coin ? curves.targetCoinCurves : curves.targetNormalCurves;
  const float speedFactor = 1 + kSpeedPerUnit * PlaneDistance(path.front().position, path.back().position);
  float total = 0;
  for (size_t i = 1; i < path.size(); ++i) total += PlaneDistance(path[i - 1].position, path[i].position);
  body.Appear(path.front().position);

  float covered = 0;
  for (size_t i = 1; i < path.size(); ++i) {
    const Waypoint &from = path[i - 1], &to = path[i];
    const Vec3 direction = engine::Normalized(to.position - from.position);
    const float length = PlaneDistance(from.position, to.position);
    while (PlaneDistance(from.position, body.Position()) < length && body.IsThere()) {
      const float t = PlaneDistance(from.position, body.Position()) / length;
      const float speed = std::max(i <= speeds.size() ? speeds[i - 1](t) : 0, kMinSpeed) * speedFactor;
      const Vec3 next = body.Position() + direction * (speed * kStep);
      const bool overshoots = i + 1 == path.size() && PlaneDistance(from.position, next) > length;
      body.MoveTo(overshoots ? to.position : next);
      body->SetScale(engine::Lerp(from.scale, to.scale, t));
      body->SetAngle(engine::Lerp(from.angle, to.angle, t));
      if (body.Shadow()) body.PlaceShadow(engine::Lerp(from.shadowOffset, to.shadowOffset, t), body.Shadow()->Scale());
      body.Report((covered + t * length) / total, speed * kStep);
      co_await NextStep{};
    }
    covered += length;
  }
  body.Arrive(path.back().position);
}

Routine Flights::ShakeFly(Flier go, FlourishFlight flight, OnFlight onComplete) {
  return Flourish(go, flight, /*pops=*/false, std::move(onComplete));
}

Routine Flights::PopFly(Flier go, FlourishFlight flight, OnFlight onComplete) {
  return Flourish(go, flight, /*pops=*/true, std::move(onComplete));
}

Routine Flights::Flourish(Flier go, FlourishFlight flight, bool pops, OnFlight onComplete) {
  FlyingBody body(go, onComplete);
  if (flight.delay > 0) co_await body.Wait(flight.delay);
  if (!body.Exists()) co_return body.ReportEnd();

  level.OnTakeOff(EliminateSoundType::TargetFly);
  SetSortingOrder(*body);
  body->SetScale(flight.originScale);
  body->SetAngle(flight.originAngle);
  body.Appear(flight.start);
  Bend<Vec2> shadowScale;
  if (pops && body.Shadow()) {
    body.Shadow()->SetActive(true);
    const Vec2 size = body.Shadow()->Scale();
    shadowScale = {size, size * EliminateMoveConfig::targetShadowCornerScale, size};
  }

  const bool onItsSide = flight.originAngle > kSidewaysAngle;
  const float pace = kStep / std::max(flight.flourishTimeCost, kStep);
  for (float rate = pace; rate < 1 && body.Exists();) {
    body->SetScale(flight.originScale * curves.shakeFlyScale(rate));
    body->SetAngle((onItsSide ? curves.shakeFlyRotate90 : curves.shakeFlyRotate)(rate));
    if (pops) {
      const Vec3 lift(0, curves.popVerticalOffsetCurve(rate) * GRID_SIDE_SIZE);
      body.MoveTo(flight.start + lift);
      body.PlaceShadow(-lift, shadowScale(rate));
    }
    rate += pace;
    body.Report(rate, 0);
    co_await NextStep{};
  }
  if (body.Exists()) body->SetAngle(0);

  const engine::Curve& afterShake = onItsSide ? curves.shakeFlyRotateToTarget90 : curves.shakeFlyRotateToTarget;
  const BezierFlight onward{.start = pops ? Vec3(body.Position().XY()) : flight.start,
                            .corner = flight.corner,
                            .end = flight.end,
                            .timeCost = flight.moveTimeCost,
                            .animaCurve = pops ? &curves.popFlyToTargetRotateCurve : &afterShake,
                            .cornerScale = EliminateMoveConfig::targetCornerScale * flight.originScale.x,
                            .shouldResetSortingOrder = false,
                            .speedScale = kFollowOnSpeedScale,
                            .speedAccelerate = kFollowOnAccelerate,
                            .needCurve = true};
  co_await BezierMove(go, onward, std::move(onComplete));
}

}  // namespace deriz
