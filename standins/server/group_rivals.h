// The made-up members of groups. What they have scored is worked out from the clock.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "standins/server/population.h"
#include "standins/server/wire.h"
#include "standins/server/world.h"

namespace standins {

inline constexpr int kTrophyCategory = 0, kRaceCategory = 3, kMultiplierCategory = 4;

// What a player asks for in joining.
struct GroupTerms {
  int category = 0, level = 0;
  int64_t start = 0, end = 0;

  bool operator==(const GroupTerms&) const = default;
  void Fields(auto& f) { f("category", category), f("level", level), f("start", start), f("end", end); }
};

// A racer's streak grows by one every `pace` milliseconds. Beyond `peak` it falls to 0, unless it `finishes` there.
struct Climb {
  int64_t start = 0, pace = 1;
  int peak = 0;
  bool finishes = false;

  void Fields(auto& f) { f("start", start), f("pace", pace), f("peak", peak), f("finishes", finishes); }
};

struct Rival {
  const MadeUpPlayer& Player(const World& world) const;
  // What this member has stored, as of now or of the window's end.
  std::string Text(const World& world, const GroupTerms& terms) const;

  void Fields(auto& f) { f("player", player), f("climb", climb), f("heldText", heldText); }

  int player = 0;  // the index in `Population::players`
  std::optional<Climb> climb;
  std::optional<std::string> heldText;  // given by the operator
};

// Draws different players, slow and fast ones in equal shares. The same `seed` gives the same players.
std::vector<Rival> DrawRivals(const World& world, const GroupTerms& terms, const std::string& seed, size_t count);

// Copies name, avatar and pass from a player's user data into a racer's text.
void AddProfile(Json& text, const Json& userData);

}  // namespace standins
