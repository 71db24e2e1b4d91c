#pragma once

#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/ordered_map.h"

namespace pilot {

// Amounts by the name of their kind, as "CION".
using Goods = engine::OrderedMap<std::string, int>;

// What a player is entitled to, as a witness has seen it come about. It lies outside the save, and outlives every kill.
struct Ledger {
  static constexpr int kTrophyLevel = 0;  // stands for all of them

  int starts = 0;
  engine::UtcTime firstStart, nextStart;

  int wins = 0;
  engine::OrderedMap<int, int> winsByLevel;
  // The level that the board has reported as won in the step that is running. A kill now may keep or undo it.
  std::optional<int> unseenWin;

  Goods holds;    // of the kinds that are counted
  Goods unshown;  // granted, and not yet flown to a counter

  std::vector<std::string> orders;            // the ids of all that the store was paid for
  engine::OrderedMap<std::string, int> owed;  // by product: paid and not delivered
  std::vector<std::string> claims;            // each reward that can be had only once, described

  // By race or war: points that the server has counted without the game hearing so.
  engine::OrderedMap<std::string, int> unconfirmedPoints;

  engine::OrderedMap<std::string, int> tally;  // what the run has met, and how often

  void Fields(auto& f) {
    f("starts", starts), f("firstStart", firstStart), f("nextStart", nextStart);
    f("wins", wins), f("winsByLevel", winsByLevel), f("unseenWin", unseenWin);
    f("holds", holds), f("unshown", unshown), f("orders", orders), f("owed", owed), f("claims", claims);
    f("unconfirmedPoints", unconfirmedPoints), f("tally", tally);
  }
};

// The save and the ledger disagree.
struct Discrepancy : std::runtime_error {
  using runtime_error::runtime_error;
};

}  // namespace pilot
