#pragma once

#include "frame/messages/message_center.h"

namespace game {

struct Context;

// While the subscription is held, a level's end is reported, may show an advertisement and leaves the level. It must
// hear the message before all other listeners, so call it first after each restart.
Subscription FollowLevelEnds(Context& context);

}  // namespace game
