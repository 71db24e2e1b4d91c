#pragma once

#include "frame/messages/message_center.h"

namespace game {

struct Context;

// When a level is won or its moves run out, reports a loss, shows an advertisement if one is due, and leaves the level
// unless it goes on. It must hear the message before all other listeners, so call it first after each restart.
Subscription FollowLevelEnds(Context& context);

}  // namespace game
