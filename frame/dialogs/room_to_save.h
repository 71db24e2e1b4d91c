#pragma once

#include <functional>

#include "engine/core/routine.h"

namespace game {

struct Context;

// Runs `action`, which saves what must not be lost. On a full disk it waits until the player has made room; a tap on
// the dialog that says so tries at once.
engine::Routine WithRoomToSave(Context& context, std::function<void()> action);

}  // namespace game
