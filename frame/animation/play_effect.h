#pragma once

#include <string>

#include "engine/core/ref.h"
#include "engine/core/routine.h"
#include "engine/motion/clip_player.h"

namespace game {

// Plays a state from its start and waits for its length: `co_await PlayEffect(box, "open")`. It goes by the clock and
// not by the player, so it also ends if the state is missing or the player is hidden meanwhile.
inline engine::Routine PlayEffect(engine::Ref<engine::ClipPlayer> animator, std::string stateName) {
  if (animator) co_await engine::Seconds(animator->Play(stateName));
}

}  // namespace game
