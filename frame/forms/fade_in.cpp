#include "frame/forms/fade_in.h"

#include "engine/core/scene.h"

namespace game {

void FadeIn::Begin() { since = scene.clock.Stepped(); }

// Fades fast at first. It is never fully transparent, so that it counts as visible from the first step.
void FadeIn::Affect(engine::Branch& branch) const {
  if (seconds <= 0) return;
  const float missing = 1 - engine::Clamp01((scene.clock.Stepped() - since + engine::kStepSeconds) / seconds);
  branch.alpha *= 1 - missing * missing;
  branch.toWorld.origin += branch.toWorld.Direction(from * missing * missing);
}

}  // namespace game
