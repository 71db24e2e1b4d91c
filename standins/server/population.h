#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/json.h"

namespace engine {
class Assets;
}

namespace standins {

struct MadeUpPlayer {
  // What a real player's game uploads as its user data, as of `now`.
  engine::Json UserData(int64_t now) const;
  // The levels won between two times. Sums over adjoining spans agree.
  int WinsBetween(int64_t from, int64_t to) const;

  std::string publicId;
  std::string name;
  std::string nickname;  // the name in Base64
  std::string headName, country;
  std::string teamId, teamName;  // empty without a team
  int level = 0, stars = 0;
  bool vip = false;
  int pace = 0;       // wins a day, or a few less
  int64_t phase = 0;  // less than a day; keeps the players from winning at the same moment
};

struct MadeUpTeam {
  std::string id, name, logo, description, country;
  int minJoinLevel = 0;
  int status = 1;               // 1 open, 2 closed
  std::vector<size_t> members;  // indices in `Population::players`, the captain first
};

// The players and teams that keep the lists from being empty, made from assets/standins/ and the same in every run.
class Population {
 public:
  explicit Population(const engine::Assets& assets);

  // These return null for a real player or team.
  const MadeUpPlayer* FindPlayer(std::string_view publicId) const;
  const MadeUpTeam* FindTeam(std::string_view id) const;

  std::vector<MadeUpPlayer> players;  // the teams' members, then some without a team
  std::vector<MadeUpTeam> teams;
};

}  // namespace standins
