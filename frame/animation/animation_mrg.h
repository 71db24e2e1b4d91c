#pragma once

#include <functional>
#include <vector>

#include "engine/core/object.h"

namespace engine {
class Sequence;
}

namespace game {

// One step, as `ToolsAnimation` makes them. It only describes a movement: nothing moves until `AnimationMrg` has it.
class AnimationBase {
 public:
  using Tween = std::function<void(engine::Sequence& sequence, engine::Object& target)>;
  AnimationBase(engine::Object& target, engine::Vec3 endValue, Tween tween)
      : target(target), endValue(endValue), tween(std::move(tween)) {}
  explicit AnimationBase(float pause) : pause(pause) {}

  // Adds something to do when the step has finished.
  AnimationBase& SetCallback(std::function<void()> action);
  const std::vector<std::function<void()>>& GetCallback() const { return callbacks; }
  // If the step changes a single number, an angle is the z, and any other number the x.
  engine::Vec3 GetEndValue() const { return endValue; }

 private:
  friend class AnimationMrg;

  engine::Ref<engine::Object> target;
  engine::Vec3 endValue;
  Tween tween;
  float pause = 0;
  std::vector<std::function<void()>> callbacks;
};

// Steps that play one after another.
class SequenceAnimation {
 public:
  SequenceAnimation& Append(AnimationBase step);
  SequenceAnimation& AppendInterval(float duration) { return Append(AnimationBase(duration)); }
  // Calls `action` after the step that was appended last. Does nothing if there is none.
  SequenceAnimation& AppendCallback(std::function<void()> action);
  // Calls `action` after each pass. It replaces an earlier one.
  SequenceAnimation& OnComplete(std::function<void()> action);
  SequenceAnimation& Loop();

 private:
  friend class AnimationMrg;

  std::vector<AnimationBase> steps;
  std::function<void()> onComplete;
  bool loop = false;
};

// Plays the frame's constant-speed animations on the engine's tweens:
//
//   rise = context.animations.AddSequenceAnimation(
//       SequenceAnimation().Append(ToolsAnimation::ToolsDOLocalMove(text, {0, 300}, 1)).OnComplete(close));
//
// An animation that is killed, or comes to a step whose target is gone, ends without the calls that are left.
class AnimationMrg {
 public:
  explicit AnimationMrg(engine::Object& parent) : owner(parent.Add("_AnimationMrg")) {}

  engine::Handle AddAnimation(AnimationBase step);
  engine::Handle AddSequenceAnimation(const SequenceAnimation& animation);
  static void SequenceKill(const engine::Handle& sequence) { sequence.Stop(); }
  void RemoveAll();

 private:
  engine::Object& owner;
};

}  // namespace game
