#pragma once

#include <string>
#include <vector>

#include "kit/events/event_group.h"
#include "tests/home/home_app.h"

namespace game {

using Lines = std::vector<std::string>;

inline constexpr const char* kMonday = "2026-12-28T12:00";
inline constexpr const char* kFriday = "2027-01-01T12:00";

// The game with the stand-in server, whose made-up players rest, on a map of 70 plain levels. A single call wins or
// loses a level. The pop-ups of other features are skipped.
class EventApp : public tests::HomeApp {
 public:
  static constexpr int kLevels = 70;
  enum class Line { Online, Offline };

  EventApp();
  ~EventApp();

  // Starts the game, and runs it until the first pop-up of an event or the map.
  void Begin(int level, const char* date, Line line = Line::Online);
  void Restart();
  // As if the phone had slept until then.
  void SleepUntil(const char* date);

  // The server says what the time really is.
  void HearTheTime(engine::UtcTime truth);

  // Lets the game run until it waits for the player, and returns the highest form.
  std::string Settle();
  std::string Press(std::string_view button) { return Tap(button), Settle(); }
  // Closes pop-ups by the back key up to `form`, and returns the events' forms that came before it.
  Lines BackUpTo(std::string_view form = "MainUIForm");

  // 0 is the newest level.
  void OpenFront(int level = 0);
  void Enter(int level = 0);
  // Wins the level that is being played, and runs until the next form of an event or the map.
  std::string WinIt();
  std::string Win(int level = 0) { return Enter(level), WinIt(); }
  // Gives the level up, and runs until the first form that follows.
  std::string GiveUp();

  // The coins that the inventory has granted for this reason.
  int CoinsFor(const std::string& reason) const { return paid.contains(reason) ? paid.at(reason) : 0; }
  // The details of each such event, separated by blanks.
  Lines Tracked(const std::string& event) const { return tracked.contains(event) ? tracked.at(event) : Lines(); }
  // The times at which the requests to this path were sent.
  std::vector<double> Requests(const std::string& path) const;

 private:
  void WatchInventory();

  std::map<std::string, int> paid;
  std::map<std::string, Lines> tracked;
  std::vector<std::pair<std::string, double>> requestTimes;
  std::vector<engine::Hold> holds;
  Subscriptions subscriptions{app.messages};
};

struct EventTest : testing::Test, EventApp {};

}  // namespace game
