#pragma once

#include <array>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/clock.h"
#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"

namespace pilot {

// Amounts by the name of their kind, such as "CION".
using Goods = engine::OrderedMap<std::string, int>;

// What one save should hold. A copy of the save takes a copy of its books along.
struct Books {
  static constexpr int kTrophyLevel = 0;  // stands for all of them

  int level = 1;  // the newest
  int wins = 0;
  int payments = 0;  // as the game counts them
  engine::OrderedMap<int, int> winsByLevel;
  // The level that the board has reported as won in the step that is running. A kill now may keep or undo it.
  std::optional<int> unseenWin;

  Goods holds;    // of the kinds that are counted
  Goods unshown;  // granted, and not yet flown to a counter

  std::vector<std::string> claims;             // each reward that can be had only once, described
  engine::OrderedMap<std::string, int> daily;  // how often each daily reward was had, described

  int changes = 0, changesInTheCloud = 0;  // of wins and holdings

  void BookWin() {
    const int won = *std::exchange(unseenWin, std::nullopt);
    ++wins;
    ++winsByLevel[won];
    ++changes;
    if (won == level) ++level;
  }

  void Fields(auto& f) {
    f("level", level), f("wins", wins), f("payments", payments), f("winsByLevel", winsByLevel);
    f("unseenWin", unseenWin), f("holds", holds), f("unshown", unshown), f("claims", claims), f("daily", daily);
    f("changes", changes), f("changesInTheCloud", changesInTheCloud);
  }
};

// The books of a save, with those that a copy of the save doesn't take along.
struct SaveBooks : Books {
  engine::OrderedMap<std::string, int> settledMails;  // with their categories: off the server's list and not paid
  // The save's level, payments, wins and changes when it first tried to reach the cloud since its last successful
  // upload. If another phone's save is better than that, it wins, whatever has changed since.
  std::optional<std::array<int, 4>> sent;
  // The cloud's copy as it was last fetched. A better one waits for the map, while the other phone may go on.
  std::optional<Books> fetched;

  void Fields(auto& f) {
    Books::Fields(f);
    f("settledMails", settledMails), f("sent", sent), f("fetched", fetched);
  }
};

// What one phone's store was paid for.
struct Purchases {
  std::vector<std::string> orders;            // ids
  engine::OrderedMap<std::string, int> owed;  // by product: paid and not delivered

  void Fields(auto& f) { f("orders", orders), f("owed", owed); }
};

// What a player is entitled to, as a witness has seen it come about. It lies outside the saves, and outlives every
// kill. The books and purchases that it inherits are those of the save and the phone that are in use.
struct Ledger : SaveBooks, Purchases {
  // The device's date may be wrong, the server's never is.
  engine::UtcTime Truth(const engine::Clock& device) const { return engine::AddSeconds(device.Utc(), -aheadBy); }
  // How often a daily reward may have come so far. Each start with a date that is ahead may bring one early, and then
  // the following days bring none. Even the very first may have come on a date that was behind, and that day's own
  // reward after it.
  int DaysOwed(const engine::Clock& device) const { return DaysSince(device) + 3 + daysInAdvance; }
  int DaysSince(const engine::Clock& device) const {
    return static_cast<int>(engine::SecondsBetween(firstStart, Truth(device)) / (24 * 3600));
  }

  int starts = 0;
  engine::UtcTime firstStart, nextStart;
  float zone = 0;      // hours by which the phone's local time is ahead of UTC
  double aheadBy = 0;  // seconds, of the device's date in this start
  int days = 0, daysInAdvance = 0;

  std::string save;  // the one in use: "PHONE/SET"
  engine::OrderedMap<std::string, SaveBooks> saves;
  engine::OrderedMap<std::string, Purchases> phones;
  engine::OrderedMap<std::string, Books> cloud;  // by user

  std::vector<std::string> mailsOffTheServer;  // settled by any phone, or gone with a user whom it has forgotten
  // By race or war: points that the server has from another save, or got while the game didn't know of that team yet.
  engine::OrderedMap<std::string, int> foreignPoints;
  bool hasForeignPoints = false;  // Another save may have sent some, so they are counted again.

  engine::OrderedMap<std::string, int> tally;  // what the run has met, and how often

  void Fields(auto& f) {
    f("starts", starts), f("firstStart", firstStart), f("nextStart", nextStart), f("zone", zone);
    f("days", days), f("daysInAdvance", daysInAdvance);
    f("mailsOffTheServer", mailsOffTheServer), f("save", save), f("saves", saves), f("phones", phones),
        f("cloud", cloud);
    f("foreignPoints", foreignPoints), f("hasForeignPoints", hasForeignPoints), f("tally", tally);
  }
};

// The save and the ledger disagree.
struct Discrepancy : std::runtime_error {
  using runtime_error::runtime_error;
};

}  // namespace pilot
