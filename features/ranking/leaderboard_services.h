#pragma once

#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

enum class CategoryEnum { friend_fb = 0, team = 1, ordinary = 2 };
enum class LocalOrGlobalEnum { Global = 0, Local = 1 };

// A player or a team on a leaderboard.
struct LeaderboardData {
  bool own = false;

  std::string encryptUserId;
  int Competitiontrophy = 0;
  engine::DateTime PassCheckVip;
  engine::UtcTime CompetitionEndTime;
  int PlayerStars = 0, PlayerLevel = 0;
  std::string UserNickName;  // in Base64
  std::string HeadName, TeamId, TeamName;

  std::string id, name, logo;
  int curMemberCount = 0, maxMemberCount = 0, score = 0;

  // What a player's game has uploaded.
  void Fields(auto& f) {
    f("Competitiontrophy", Competitiontrophy), f("PassCheckVip", PassCheckVip),
        f("CompetitionEndTime", CompetitionEndTime);
    f("PlayerStars", PlayerStars), f("PlayerLevel", PlayerLevel), f("UserNickName", UserNickName);
    f("HeadName", HeadName), f("TeamId", TeamId), f("TeamName", TeamName);
  }
};

// Turns one of the kept leaderboards into the entries that the page shows, with the player as the device knows it.
class LeaderboardServices {
 public:
  static constexpr int kMaxEntries = 100;

  explicit LeaderboardServices(Context& context) : context(context) {}

  void Init() { MaxCompetitionEndTime(); }

  // Each builds a tab and returns its entries, the best first. Without its list, or without a user, there are none.
  std::vector<LeaderboardData> SetCategory(CategoryEnum categoryEnum, LocalOrGlobalEnum localOrGlobalEnum);
  std::vector<LeaderboardData> GetTeamTopInfo(LocalOrGlobalEnum localOrGlobalEnum);
  // Moves the player's entry to where it belongs by now.
  void UpdateSelf();

  // These return entries of the tab that was built last. Ranks count from 0; -1 and null stand for none.
  int GetSelfRank() const;
  const LeaderboardData* GetSelf() const { return GetTopInfo(GetSelfRank()); }
  const LeaderboardData* GetTopInfo(int indx) const;
  bool IsTopInfo() const;

  // The latest end of a trophy competition that any list has shown in this run.
  engine::UtcTime GetMaxCompetitiontrophy() const { return latestCompetitionEnd; }
  void MaxCompetitionEndTime();

 private:
  void ShowAsOnDevice(LeaderboardData& own) const;

  Context& context;
  std::vector<LeaderboardData> entries;
  engine::UtcTime latestCompetitionEnd;
};

}  // namespace game
