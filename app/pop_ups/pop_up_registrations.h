#pragma once

namespace game {

struct Context;

// Tells the home screen's queue of every event, offer and notice that may pop up. Once in a run.
void RegisterPopUps(Context& context);

}  // namespace game
