#include "frame/forms/fade_in.h"

#include "engine/core/scene.h"

namespace game {

void FadeIn::Begin() { since = scene.clock.Stepped(); }

// Fast at first, and never quite nothing, so that what is shown counts as shown from the first step.
void FadeIn::Affect(engine::Branch& branch) const {
  if (seconds <= 0) return;
  const float missing = 1 - engine::Clamp01((scene.clock.Stepped() - since + engine::kStepSeconds) / seconds);
  branch.alpha *= 1 - missing * missing;
  branch.toWorld.origin += branch.toWorld.Direction(from * missing * missing);
}

}  // namespace game
