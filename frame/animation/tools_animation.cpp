#include "frame/animation/tools_animation.h"

#include <stdexcept>

#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/ui/canvas.h"
#include "engine/ui/text.h"

namespace game::ToolsAnimation {

using engine::Object;
using engine::Sequence;
using engine::Vec2;

constexpr engine::Ease kLinear = engine::Ease::Linear;

AnimationBase ToolsDOLocalMove(Object& target, Vec2 endValue, float duration) {
  return {target, {endValue, 0}, [=](Sequence& sequence, Object& moved) {
            sequence.Move(moved, endValue, duration, kLinear);
          }};
}

AnimationBase DOLocalScale(Object& target, Vec2 endValue, float duration) {
  return {target, {endValue, 1}, [=](Sequence& sequence, Object& scaled) {
            sequence.Scale(scaled, endValue, duration, kLinear);
          }};
}

AnimationBase DORotate(Object& target, float endValue, float duration) {
  return {target, {0, 0, endValue}, [=](Sequence& sequence, Object& turned) {
            sequence.Turn(turned, endValue, duration, kLinear);
          }};
}

AnimationBase DOCanvasGroupAlpha(Object& target, float alpha, float duration) {
  auto* group = &target.Need<engine::Group>();
  const auto get = [group] { return group->alpha; };
  const auto set = [group](float value) { group->alpha = value; };
  return {target, {alpha, 0, 0}, [=](Sequence& sequence, Object& faded) {
            sequence.Value(faded, get, set, alpha, duration, kLinear);
          }};
}

std::optional<AnimationBase> DOScrollText(Object& target, int MaxNum, float duration) {
  auto* text = target.Get<engine::Text>();
  if (text == nullptr) return std::nullopt;
  const std::optional<int> shown = engine::Parse<int>(text->GetText());
  if (!shown) throw std::invalid_argument(target.Path() + " shows no whole number");

  const auto count = [text, from = static_cast<double>(*shown), MaxNum](float share) {
    text->SetText(engine::ToText(static_cast<int>(from + (MaxNum - from) * share)));
  };
  return DO(target, count, 0, 1, duration);
}

AnimationBase DO(Object& target, std::function<void(float)> action, float crrNum, float MaxNum, float duration) {
  const auto start = [crrNum] { return crrNum; };
  return {target, {MaxNum, 0, 0}, [=](Sequence& sequence, Object& owner) {
            sequence.Value(owner, start, action, MaxNum, duration, kLinear);
          }};
}

AnimationBase DOLocalCurveMove(Object& target, std::vector<engine::Vec3> value, float duration) {
  if (value.empty()) throw std::invalid_argument("a curve needs a point to go to");
  const engine::Vec3 end = value.back();
  value.insert(value.begin(), target.Position());
  const engine::Path curve = engine::Path::Bezier(std::move(value));
  return {target, end, [=](Sequence& sequence, Object& moved) { sequence.Follow(moved, curve, duration, kLinear); }};
}

}  // namespace game::ToolsAnimation
