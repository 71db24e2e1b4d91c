#pragma once

#include <functional>
#include <string>

namespace game {

struct Context;

// What the player can do to the account. Each ends with a restart of the game if it succeeds, and with
// a dialog if it fails.

struct ChannelSignIn {
  std::string channel;
  int failureText = 225;
  std::function<void()> succeeded;  // before the restart; may be empty
  std::function<void()> failed;     // after the channel has been signed out again
};

void SignInWithChannel(Context& context, ChannelSignIn signIn);
void OpenSignOutConfirmWindow(Context& context, const std::string& channel, int question = 229);
// Asks twice, the second time for a typed word.
void OpenDeleteAccountConfirmWindow(Context& context);

}  // namespace game
