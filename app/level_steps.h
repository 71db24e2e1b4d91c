#pragma once

#include "frame/messages/message_center.h"

namespace game {

struct Context;

// While it is held, a level's end is reported, may show an advertisement and leaves the level. This comes before all
// other listeners of its message, so again after each restart.
Subscription FollowLevelEnds(Context& context);

}  // namespace game
