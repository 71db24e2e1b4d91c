#pragma once

#include "engine/core/ref.h"
#include "engine/core/routine.h"

namespace engine {
class Object;
}

namespace game {

// Fifteen coins spring from the origin of `from` and fly to the counter, where each rests for `linger` seconds and then
// announces the player's coins. The amount rises above that origin. It ends with the last coin.
engine::Routine CoinBurst(engine::Ref<engine::Object> from, engine::Ref<engine::Object> counter, int amount,
                          float linger);

}  // namespace game
