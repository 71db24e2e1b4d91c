#pragma once

namespace game {

struct Context;

// Tells the home screen's queue of every event, offer and notice that may pop up. Call it once per run.
void RegisterPopUps(Context& context);

}  // namespace game
