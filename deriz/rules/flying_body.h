// What the kinds of flight have in common.
#pragma once

#include "deriz/rules/flights.h"
#include "engine/core/object.h"

namespace deriz {

// The quadratic Bezier curve. `rate` is not clamped.
template <class T>
T GetBesierRateValue(T start, T corner, T end, float rate) {
  return engine::Lerp(engine::Lerp(start, corner, rate), engine::Lerp(corner, end, rate), rate);
}

// A value that goes from start to end by way of a corner.
template <class T>
struct Bend {
  T operator()(float rate) const { return GetBesierRateValue(start, corner, end, rate); }
  T start, corner, end;
};

// How far a shadow lags behind at the top of a high flight, and of a low one.
inline constexpr engine::Vec3 kHighShadowOffset{1.518f, -2.277f};
inline constexpr engine::Vec3 kLowShadowOffset{0.152f, -1.14f};

// A flying copy with its optional child "shadow", and the callback that is told of its flight.
class FlyingBody {
 public:
  FlyingBody(Flights::Flier go, OnFlight onComplete) : go(std::move(go)), onComplete(std::move(onComplete)) {}

  bool Exists() const { return static_cast<bool>(go); }
  bool IsThere() const { return go && go->Active(); }
  engine::Object* operator->() const { return go.Get(); }
  engine::Object& operator*() const { return *go; }
  engine::Object* Shadow() const { return shadow.Get(); }
  engine::Vec3 Position() const { return position; }

  // Reports in each of its steps.
  engine::Routine Wait(float delay) const;
  void Appear(engine::Vec3 start);
  // Returns the speed of the move. With `faceMotion` its top points the way it went.
  float MoveTo(engine::Vec3 to, bool faceMotion = false);
  void Face(engine::Vec2 direction);
  void PlaceShadow(engine::Vec3 offset, engine::Vec2 scale);

  void Report(float rate, float speed) const;
  void Arrive(engine::Vec3 end);
  void ReportEnd() const;

 private:
  Flights::Flier go;
  engine::Ref<engine::Object> shadow;
  OnFlight onComplete;
  engine::Vec3 position;
};

}  // namespace deriz
