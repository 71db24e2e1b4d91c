#pragma once

#include "frame/messages/message_center.h"

namespace game {

struct Context;

// Reports the end of each level, shows an advertisement if one is due, and leaves the level, for as long as the
// subscription is held. It must hear the message before all other listeners, so call it first after each restart.
Subscription FollowLevelEnds(Context& context);

}  // namespace game
