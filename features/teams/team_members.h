#pragma once

#include <string>
#include <vector>

#include "backend/records/teams.h"
#include "engine/core/date_time.h"

namespace game {

struct Context;

enum class Teamadmin { None = 0, DeputyCaptain = 1, Captain = 2 };

// A member, as that member's game has told the server.
struct TeamQueryInfoData {
  int PlayerLevel = 0;
  int Competitiontrophy = 0;
  engine::UtcTime CompetitionEndTime;
  engine::DateTime PassCheckVip;
  std::string PlayerStars, UserPictureUri;
  std::string UserNickName;  // in Base64
  int weeklyHelps = 0;
  std::string md5ID;
  std::string HeadName;

  void Fields(auto& f) {
    f("PlayerLevel", PlayerLevel), f("Competitiontrophy", Competitiontrophy);
    f("CompetitionEndTime", CompetitionEndTime), f("PassCheckVip", PassCheckVip);
    f("PlayerStars", PlayerStars), f("UserPictureUri", UserPictureUri), f("UserNickName", UserNickName);
    f("weeklyHelps", weeklyHelps), f("HeadName", HeadName);
  }
};

// A team inside a saved record.
struct SavedTeam : Team {
  void Fields(auto& f) {
    f("id", id), f("logo", logo), f("name", name), f("description", description);
    f("maxMemberCount", maxMemberCount), f("minJoinLevel", minJoinLevel), f("score", score), f("weekHelps", weekHelps);
    f("leaderId", leaderId), f("status", status), f("memberDictionary", memberDictionary), f("adminList", adminList);
  }
};

int MemberCount(const Team& team);
Teamadmin RoleOf(const std::string& publicId, const Team& team);

// Returns the members, the best first. The player's own entry has the trophies that the device knows. An unreadable
// entry has default values.
std::vector<TeamQueryInfoData> RankMembers(const Context& context, const Team& team);

}  // namespace game
