#pragma once

#include <functional>

#include "data/game_data.h"
#include "frame/messages/message_center.h"

namespace game {

// Subscribes `handler` to the inventory's messages about a booster, or about a pre-level prop and its unlimited time.
void ListenToProp(Subscriptions& subscriptions, GameDataEnum kind, const std::function<void()>& handler);

}  // namespace game
