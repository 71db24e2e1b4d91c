#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "features/race/sheets.h"
#include "features/teams/events/team_event_points.h"
#include "features/teams/team_members.h"

namespace game {

// `PullStage`: it has ended, and the server's result is awaited.
enum class RacingActivityEnum { None = 0, Open = 1, PullStage = 2, Reward = 3 };
enum class RacingBoxEnum { incomplete = 0, canBeClaimed = 1, received = 2 };

inline constexpr int kRacingChests = 3;

struct RacingTeamBattleMemberInfo {
  std::string md5UserId;
  int RacingActivityDataNum = 0;  // points, as the server has counted them
  bool isBan = false;
  engine::DateTime PassCheckVip;
  std::string HeadName;
  std::string UserNickName;  // in Base64

  void Fields(auto& f) {
    f("md5UserId", md5UserId), f("RacingActivityDataNum", RacingActivityDataNum), f("isBan", isBan);
    f("PassCheckVip", PassCheckVip), f("HeadName", HeadName), f("UserNickName", UserNickName);
  }
};

struct RacingActivityData {
  engine::UtcTime endTime;
  int racingActivityNum = 0;  // the player's points, as the device has counted them
  int notUploaded = 0;
  UnsentTeamPoints unsent;
  int sumItemCount = 0;  // the team's, as the server last said
  std::string treasureId;
  int level = 0;  // the stage, which the server chooses by the team's size
  RacingActivityEnum racingActivityEnum = RacingActivityEnum::None;
  std::vector<RacingTeamBattleMemberInfo> teamMemberList;  // the best first
  std::array<RacingBoxEnum, kRacingChests> racingBoxEnumList{};
  std::optional<SavedTeam> team;
  std::string teamID;
  bool isUpload = true;  // False if the player has taken a chest along into another team.
  // A race keeps the tables that it began with.
  std::optional<engine::OrderedMap<int, RacingActivity::reward>> racingReward;
  std::optional<engine::OrderedMap<int, RacingActivity::level>> racingLevel;

  void Fields(auto& f) {
    f("endTime", endTime), f("racingActivityNum", racingActivityNum), f("notUploaded", notUploaded),
        f("unsent", unsent);
    f("sumItemCount", sumItemCount), f("treasureId", treasureId), f("level", level);
    f("racingActivityEnum", racingActivityEnum), f("teamMemberList", teamMemberList);
    f("racingBoxEnumList", racingBoxEnumList), f("team", team), f("teamID", teamID), f("isUpload", isUpload);
    f("racingReward", racingReward), f("racingLevel", racingLevel);
  }
};

// The team total at which a chest opens, and its gift.
struct RacingChest {
  int target = 0, gift = 0;
};
using RacingChests = std::array<RacingChest, kRacingChests>;

}  // namespace game
