#include "deriz/rules/flying_body.h"

namespace deriz {

engine::Routine FlyingBody::Wait(float delay) const {
  for (int64_t steps = engine::StepsFor(delay); steps > 0; --steps) {
    Report(0, 0);
    co_await engine::NextStep{};
  }
}

void FlyingBody::Appear(engine::Vec3 start) {
  shadow = go->Find("shadow");
  MoveTo(start);
  go->SetActive(true);
}

float FlyingBody::MoveTo(engine::Vec3 to, bool faceMotion) {
  const engine::Vec2 step = (to - position).XY();
  if (faceMotion) Face(step);
  position = to;
  go->SetWorld(to);
  return engine::Length(step) / engine::kStep;
}

void FlyingBody::Face(engine::Vec2 direction) { go->SetAngle(engine::AngleOf(direction) - 90); }

void FlyingBody::PlaceShadow(engine::Vec3 offset, engine::Vec2 scale) {
  if (!shadow) return;
  shadow->SetWorld(position + offset);
  shadow->SetScale(scale);
}

void FlyingBody::Report(float rate, float speed) const {
  if (onComplete) onComplete(false, rate, speed);
}

void FlyingBody::Arrive(engine::Vec3 end) {
  if (IsThere()) MoveTo(end);
  ReportEnd();
}

void FlyingBody::ReportEnd() const {
  if (onComplete) onComplete(true, 1, 0);
}

}  // namespace deriz
