#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "frame/animation/animation_mrg.h"

// The steps of `SequenceAnimation`s. Each moves one value at constant speed, from where it is when the step begins.
namespace game::ToolsAnimation {

AnimationBase ToolsDOLocalMove(engine::Object& target, engine::Vec2 endValue, float duration);
AnimationBase DOLocalScale(engine::Object& target, engine::Vec2 endValue, float duration);
// Degrees do not wrap: from 350 to 10 is the long way round.
AnimationBase DORotate(engine::Object& target, float endValue, float duration);
// The target needs a `Group`.
AnimationBase DOCanvasGroupAlpha(engine::Object& target, float alpha, float duration);
// Counts the target's text from the whole number that it shows now. None without a text; throws if that isn't a number.
std::optional<AnimationBase> DOScrollText(engine::Object& target, int MaxNum, float duration);
// Hands `action` a number in every step, for as long as `target` lives.
AnimationBase DO(engine::Object& target, std::function<void(float)> action, float crrNum, float MaxNum, float duration);
// Moves the target along the Bezier curve from where it is now through the control points `value`. Throws if there are
// none.
AnimationBase DOLocalCurveMove(engine::Object& target, std::vector<engine::Vec3> value, float duration);

}  // namespace game::ToolsAnimation
