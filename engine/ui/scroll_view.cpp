#include "engine/ui/scroll_view.h"

#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "engine/ui/ui.h"

namespace engine {
namespace {

constexpr float kRestingSpeed = 1;
constexpr float kMaxTappableSpeed = 300;
constexpr float kRestingOvershoot = 0.05f;
constexpr float kWheelStep = 120;  // canvas units
constexpr float kSpeedSmoothing = 10 * kStep;

// How far the content follows a finger that pulls it beyond its end: ever less, and never by more than the view.
float Stretch(float pulled, float view) {
  return view > 0 ? std::copysign((1 - 1 / (std::abs(pulled) * 0.55f / view + 1)) * view, pulled) : 0;
}

}  // namespace

void ScrollView::Create() {
  Object* found = object.Find(contentPath);
  if (!found) found = object.Search(contentPath);
  content = Rect::Of(found ? *found : object.Need(contentPath));
  Object& viewport = Viewport().object;
  if (!viewport.Get<RectMask>()) viewport.Add<RectMask>();
  Image::MakeTouchable(viewport);
  if (barPath.empty()) return;
  bar = object.Need<ScrollBar>(barPath);
  Keep(bar->changed.On([this](float value) {
    if (!reporting) SetAlong(vertical ? &Vec2::y : &Vec2::x, value);
  }));
}

void ScrollView::Disabled() {
  dragging = false;
  StopMovement();
}

// The anchored positions at which the content fills the viewport.
Box ScrollView::Travel() const {
  const Box view = Viewport().Local();
  Box shown = content->Local().Through(content->object.ToParent());
  const Vec2 lack{std::max(view.Width() - shown.Width(), 0.0f), std::max(view.Height() - shown.Height(), 0.0f)};
  shown.min -= lack * content->Pivot();
  shown.max += lack - lack * content->Pivot();
  const Vec2 min = content->Anchored() + view.max - shown.max, max = content->Anchored() + view.min - shown.min;
  return {min, {std::max(min.x, max.x), std::max(min.y, max.y)}};
}

Vec2 ScrollView::Overshoot(Vec2 anchored) const {
  const Box travel = Travel();
  return {horizontal ? anchored.x - std::clamp(anchored.x, travel.min.x, travel.max.x) : 0,
          vertical ? anchored.y - std::clamp(anchored.y, travel.min.y, travel.max.y) : 0};
}

Vec2 ScrollView::Position() const {
  const Box travel = Travel();
  const Vec2 gone = travel.max - content->Anchored();
  const auto share = [](float part, float whole) { return whole > kRestingOvershoot ? part / whole : 0; };
  return {share(gone.x, travel.Width()), share(gone.y, travel.Height())};
}

void ScrollView::SetAlong(Axis axis, float position) {
  const Box travel = Travel();
  Vec2 anchored = content->Anchored();
  anchored.*axis = Lerp(travel.max.*axis, travel.min.*axis, position);
  content->SetAnchored(anchored);
  velocity.*axis = 0;
}

void ScrollView::Shift(Vec2 way) {
  content->SetAnchored(content->Anchored() + way);
  contentAtGrip += way;
  lastAnchored += way;
}

bool ScrollView::Catch() {
  const bool tooFast = Length(velocity) > kMaxTappableSpeed;
  StopMovement();
  return tooFast;
}

void ScrollView::OnBeginDrag(const PointerEvent& event) {
  dragging = true;
  StopMovement();
  grip = FromScreen(Viewport().object, event.position - event.delta);
  lastAnchored = contentAtGrip = content->Anchored();
}

void ScrollView::OnDrag(const PointerEvent& event) {
  if (!dragging) return;
  const Vec2 wanted = contentAtGrip + FromScreen(Viewport().object, event.position) - grip;
  const Vec2 beyond = Overshoot(wanted), view = Viewport().Size();
  Vec2 anchored = wanted - beyond;
  if (elastic) anchored += {Stretch(beyond.x, view.x), Stretch(beyond.y, view.y)};
  const Vec2 present = content->Anchored();
  content->SetAnchored({horizontal ? anchored.x : present.x, vertical ? anchored.y : present.y});
}

void ScrollView::OnEndDrag(const PointerEvent&) {
  dragging = false;
  restingAt = 0;
}

bool ScrollView::OnWheel(float notches) {
  if (!vertical || dragging || Travel().Height() <= kRestingOvershoot) return false;
  StopMovement();
  const Vec2 anchored = content->Anchored() - Vec2{0, notches * kWheelStep};
  content->SetAnchored(anchored - Overshoot(anchored));
  return true;
}

void ScrollView::LateUpdate() {
  if (!content) return;
  const bool still = velocity == Vec2{} && content->Anchored() == lastAnchored;
  if (still && restingAt == scene.ui.LayoutVersion()) return;
  restingAt = scene.ui.LayoutVersion();
  if (!dragging) {
    Coast();
  } else if (inertia > 0) {
    velocity = Lerp(velocity, (content->Anchored() - lastAnchored) / kStep, kSpeedSmoothing);
  }
  lastAnchored = content->Anchored();
  Report();
}

void ScrollView::Coast() {
  Vec2 anchored = content->Anchored();
  const Vec2 beyond = Overshoot(anchored);
  for (const Axis axis : {&Vec2::x, &Vec2::y}) {
    float& speed = velocity.*axis;
    const float end = anchored.*axis - beyond.*axis;
    if (elastic && std::abs(beyond.*axis) > kRestingOvershoot) {
      anchored.*axis = SmoothDamp(anchored.*axis, end, speed, elasticity);
      continue;
    }
    speed *= inertia > 0 ? std::pow(inertia, kStep) : 0;
    if (std::abs(speed) < kRestingSpeed || beyond.*axis != 0 || !(axis == &Vec2::x ? horizontal : vertical)) speed = 0;
    anchored.*axis = end + speed * kStep;
  }
  if (!elastic) {
    const Vec2 tooFar = Overshoot(anchored);
    anchored -= tooFar;
    for (const Axis axis : {&Vec2::x, &Vec2::y}) {
      if (tooFar.*axis != 0) velocity.*axis = 0;
    }
  }
  content->SetAnchored(anchored);
}

void ScrollView::Report() {
  const Vec2 position = Position();
  if (bar) {
    const Axis axis = vertical ? &Vec2::y : &Vec2::x;
    const float view = Viewport().Size().*axis;
    reporting = true;
    bar->SetShare(view > 0 ? view / (view + Travel().Size().*axis) : 1);
    bar->SetValue(position.*axis);
    reporting = false;
  }
  if (std::exchange(lastPosition, position) != position) scrolled.Raise(position);
}

}  // namespace engine
