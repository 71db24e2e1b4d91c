#include "frame/animation/animation_mrg.h"

#include "engine/core/scene.h"
#include "engine/motion/sequence.h"

namespace game {

AnimationBase& AnimationBase::SetCallback(std::function<void()> action) {
  if (action) callbacks.push_back(std::move(action));
  return *this;
}

SequenceAnimation& SequenceAnimation::Append(AnimationBase step) {
  steps.push_back(std::move(step));
  return *this;
}

SequenceAnimation& SequenceAnimation::AppendCallback(std::function<void()> action) {
  if (!steps.empty()) steps.back().SetCallback(std::move(action));
  return *this;
}

SequenceAnimation& SequenceAnimation::OnComplete(std::function<void()> action) {
  onComplete = std::move(action);
  return *this;
}

SequenceAnimation& SequenceAnimation::Loop() {
  loop = true;
  return *this;
}

engine::Handle AnimationMrg::AddAnimation(AnimationBase step) {
  return AddSequenceAnimation(SequenceAnimation().Append(std::move(step)));
}

engine::Handle AnimationMrg::AddSequenceAnimation(const SequenceAnimation& animation) {
  if (animation.steps.empty()) return {};
  engine::Sequence sequence(owner);
  for (const AnimationBase& step : animation.steps) {
    if (!step.tween) {
      sequence.Wait(step.pause);
    } else if (step.target) {
      step.tween(sequence, *step.target);
    } else {
      return sequence.Go();
    }
    for (const auto& callback : step.callbacks) sequence.Then(callback);
  }
  if (animation.onComplete) sequence.Then(animation.onComplete);
  if (animation.loop) sequence.Loop();
  return sequence.Go();
}

void AnimationMrg::RemoveAll() { owner.scene.tweens.Stop(owner); }

}  // namespace game
