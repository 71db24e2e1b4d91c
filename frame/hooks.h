#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "frame/store/user_data.h"

namespace game {

struct ClockSetBack;
struct LevelInfo;
struct Res_Launch;
struct Res_TeamWelfareMsg;

enum class SettingsPress { Sound, Music, Head, HeadClose };

// The calls from a lower module up into a higher one, which it may not include. The `App` sets every one of them before
// anything runs.
struct Hooks {
  // Restarts the game in place on the save that is open now. The first leaves it to the caller to show the loading
  // form.
  std::function<void()> afresh, reload;
  // Signs the last user in to the backend, again and again until it works, and fetches the launch data.
  std::function<void()> logIn;
  // Lets the home screen's queue open its next pop-up.
  std::function<void()> nextPopUp;
  // Tells analytics the player's test group.
  std::function<void(const std::string& category)> trackUserCategory;
  // Puts the saved dates right after the clock was ahead.
  std::function<void(const ClockSetBack& clock)> clockSetBack;
  // The most lives that the player may hold now.
  std::function<int()> maxLives;
  // Replaces the current user's save and notes that for the cloud archive. False if nothing was changed.
  std::function<bool(const UserData& userData)> overrideLocalArchive;
  // The levels of the map that came by download, and whether the match game accepts the text of one of them.
  std::function<std::vector<LevelInfo>()> downloadedLevels;
  std::function<bool(int level)> isDownloadPlayable;
  // Tells the hidden unlock of the test mode what was pressed on the settings page.
  std::function<void(SettingsPress press)> settingsPressed;

  // The launch bundle has come, for the features that use parts of it.
  std::function<void(const Res_Launch& launch)> launched;
  // The request for it has ended, whether or not it came.
  std::function<void()> launchEnded;
  // Has the VIP's gift sent to the team.
  std::function<void(std::function<void(const std::optional<Res_TeamWelfareMsg>& reply)> done)> sendVipGift;
  // The text that warns a player who would lose something by leaving the team; 0 for none.
  std::function<int()> leavingTeamCosts;

  // For reports: the class of payers that the player belongs to, and the price of the pack beside the last continue.
  std::function<std::string()> payerClass, continueOfferPrice;

  // Whether the player can still win a new level.
  std::function<bool()> hasNewLevels;
  // Opens the pre-level form of the newest level. `closed`, which may be empty, runs if the player closes it, or at
  // once if there is nothing to play.
  std::function<void(std::function<void()> closed)> offerNewestLevel;
  std::function<void()> showHome;
  // Lets the map's entrances play what the level has brought them.
  std::function<void()> playEntrances;
};

}  // namespace game
