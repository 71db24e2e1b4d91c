#pragma once

#include <string>
#include <vector>

#include "account/identity/server_calls.h"
#include "backend/records/leaderboards.h"
#include "frame/time/end_timer.h"

namespace game {

// The server's rows, as they are saved.
struct TopInfo {
  std::string encryptUserId;  // the public id
  std::string topData;        // that player's user data, as JSON
  std::string teamName;
  void Fields(auto& f) { f("encryptUserId", encryptUserId), f("topData", topData), f("teamName", teamName); }
};

struct TeamTopInfo : entry::TeamTopInfo {
  void Fields(auto& f) {
    f("id", id), f("name", name), f("logo", logo);
    f("curMemberCount", curMemberCount), f("maxMemberCount", maxMemberCount), f("score", score);
  }
};

// Keeps the leaderboards that the server sent last, by category, so that they show offline too.
class LeaderboardInterfaceService {
 public:
  using PlayerLists = engine::OrderedMap<int, std::vector<TopInfo>>;

  explicit LeaderboardInterfaceService(Context& context) : context(context), calls(context), period(context.time) {}

  void Init();

  void SetLeaderboardService(const TopInfoDictionary& topInfoDictionary,
                             const TeamTopInfoDictionary& teamTopInfoDictionary, int refreshSecond);
  // Asks for all lists, however fresh they are.
  void CacheQueryTopInfo();

  // Null if there is no such list.
  const std::vector<TopInfo>* GetQueryTopInfo(int topCategory) const { return topInfos.Find(topCategory); }
  const std::vector<TeamTopInfo>* GetTeamTopInfo(int topCategory) const { return teamTopInfos.Find(topCategory); }
  const PlayerLists& GetTopInfos() const { return topInfos; }
  bool IsTopInfo() const { return !topInfos.empty() || !teamTopInfos.empty(); }

  bool refresh = true;  // The lists are older than the server thinks they should be.

 private:
  Context& context;
  ServerCalls calls;
  EndTimer period;
  PlayerLists topInfos;
  engine::OrderedMap<int, std::vector<TeamTopInfo>> teamTopInfos;
};

}  // namespace game
