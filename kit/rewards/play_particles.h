#pragma once

#include "engine/core/object.h"
#include "engine/draw/particles.h"

namespace game {

// Starts every emitter of a branch.
inline void PlayParticles(const engine::Object& branch) {
  for (engine::Particles* particles : branch.All<engine::Particles>()) particles->Play();
}

}  // namespace game
