/*
 * Tests a name byte by byte against ASCII ranges: "Team 7" passes, while "Team-7" or an accented
 * letter fails.
 */
#include "social/teams/team_services.h"

#include <algorithm>

namespace game {

bool TeamServices::IsEnterRegex(std::string_view text) {
  const auto allowed = [](char c) {
    return (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || (c >= '0' && c <= '9') || c == ' ';
  };
  // all_of is true for an empty range, hence the separate test.
  return !text.empty() && std::ranges::all_of(text, allowed);
}

}  // namespace game
