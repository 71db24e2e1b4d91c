#pragma once

namespace game {

struct Context;

// Signs in to the backend, again and again until it works, and then fetches the launch data. The player sees nothing of
// it, and only a restart ends it.
void StartServerLogin(Context& context);

}  // namespace game
