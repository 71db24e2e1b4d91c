#pragma once

namespace game {

// The agents of the app's native part that the frame calls.
inline constexpr const char* kActivity = "currentActivity";
inline constexpr const char* kClockBridge = "com.orvelin.parvessa.Parvessa";

}  // namespace game
