#pragma once

#include "frame/messages/message_center.h"

namespace game {

struct Context;

// Handles MESSAGE_FINISH_ELIMINATE_GAME for as long as the subscription is held: reports a loss, shows an advertisement
// if one is due, and leaves the level unless it goes on. It must hear the message before all other listeners, so call
// it first after each restart.
Subscription FollowLevelEnds(Context& context);

}  // namespace game
