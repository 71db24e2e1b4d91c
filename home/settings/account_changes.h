#pragma once

#include <functional>
#include <string>

namespace game {

struct Context;

// What the settings page can do to the player's account. Each ends with a restart of the game if it succeeds, and with
// a dialog if it fails.

// `failed` runs after the channel has been signed out again.
void SignInWithChannel(Context& context, const std::string& channel, std::function<void()> failed);
void OpenSignOutConfirmWindow(Context& context, const std::string& channel);
// Asks twice, the second time for a typed word.
void OpenDeleteAccountConfirmWindow(Context& context);

}  // namespace game
