// What the player does, as tables. An action is a button's name as for `tap`, "FIELD=WORDS" to type, or one of the two
// below.
#pragma once

#include <span>
#include <string_view>
#include <vector>

namespace pilot {

inline constexpr std::string_view kBack = "(back key)";
inline constexpr std::string_view kRest = "(half an hour away)";

enum class When {
  Anytime,
  Curious,   // not done since the game started
  Playing,   // wants to get into a level
  Spending,  // is ready to pay
  Short,     // is ready to pay, and short of coins
  Stubborn,  // won't lose this level
};

// One thing that the player may do on a form.
struct Choice {
  std::string_view action;
  When when = When::Anytime;
  int oneIn = 1;  // visits of the form
  int times = 1;  // at most, in one visit
};

// The player does the first that is due and within reach, and then looks again. The last ones lead out of the form.
std::span<const Choice> HabitOn(std::string_view form);

// Actions one after another, from the map. One with "?" in front is left out if it isn't there. What comes up in
// between and at the end is answered by habit.
struct Errand {
  std::string_view name;
  std::vector<std::string_view> actions;
};

// Every entrance and page; those that aren't on the map are skipped.
std::span<const Errand> DailyRounds();
// What the player does only when told to.
std::span<const Errand> RareErrands();
// Throws for a name that none of them has.
const Errand& ErrandNamed(std::string_view name);

}  // namespace pilot
