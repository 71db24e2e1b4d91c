#pragma once

#include <functional>
#include <string>
#include <vector>

#include "data/level_info.h"
#include "data/store/user_data.h"

namespace game {

struct ClockSetBack;

enum class SettingsPress { Sound, Music, Head, HeadClose };

// The few calls from the frame and the data layer up into the features, which they may not include. The `App` sets
// every one of them before anything runs.
struct Hooks {
  // Restarts the game in place. The caller shows the loading form afterwards.
  std::function<void()> afresh;
  // Lets the home screen's queue open its next pop-up.
  std::function<void()> nextPopUp;
  // Tells analytics the player's test group.
  std::function<void(const std::string& category)> trackUserCategory;
  // Moves the saved dates that come from a time which is yet to be.
  std::function<void(const ClockSetBack& clock)> clockSetBack;
  // The most lives that the player may hold now.
  std::function<int()> maxLives;
  // Replaces the current user's save and notes that for the cloud archive. False if nothing was changed.
  std::function<bool(const UserData& userData)> overrideLocalArchive;
  // The levels of the map that came by download.
  std::function<std::vector<LevelInfo>()> downloadedLevels;
  // Tells the hidden unlock of the test mode what was pressed on the settings page.
  std::function<void(SettingsPress press)> settingsPressed;
};

}  // namespace game
