#pragma once

#include <functional>
#include <string>

namespace game {

// The few calls from the frame and the data layer up into the features, which they may not include. The `App` sets
// every one of them before anything runs.
struct Hooks {
  // Restarts the game in place. The caller shows the loading form afterwards.
  std::function<void()> afresh;
  // Lets the home screen's queue open its next pop-up.
  std::function<void()> nextPopUp;
  // Sends an analytics event with one detail.
  std::function<void(const std::string& event, const std::string& detail)> trackEvent;
};

}  // namespace game
