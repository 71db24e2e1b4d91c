#pragma once

#include "frame/hooks.h"

namespace game {

class App;
struct Context;

// What a won level means for the features, in the order of a table.
void OnLevelWon(Context& context, WinMoment moment, const LevelWon& win);

// From now on a level's end is reported, may show an advertisement and leaves the level. Before all other listeners
// of its message, so again after each restart.
void FollowLevelEnds(App& app);

}  // namespace game
