#pragma once

#include "backend/constants.h"
#include "backend/records/reply.h"

namespace game {
namespace entry {

struct TopInfo {
  std::string encryptUserId;  // the public id
  std::string topData;        // the player's "userData", as JSON
  std::string teamId, teamName;
  static constexpr WireGap kGap = WireGap::EmptyArray;
  void Wire(auto& w) { w(encryptUserId, teamName, teamId, topData); }
};

struct TeamTopInfo {
  std::string id, name, logo;
  int curMemberCount = 0, maxMemberCount = 0, score = 0;
  static constexpr WireGap kGap = WireGap::EmptyArray;
  void Wire(auto& w) { w(id, name, logo, curMemberCount, maxMemberCount, score); }
};

}  // namespace entry

// Rows by leaderboard category, the best first.
using TopInfoDictionary = engine::OrderedMap<int, std::vector<entry::TopInfo>>;
using TeamTopInfoDictionary = engine::OrderedMap<int, std::vector<entry::TeamTopInfo>>;

// Both kinds of row come in one map, where only the category tells them apart.
void WireLeaderboards(auto& w, TopInfoDictionary& players, TeamTopInfoDictionary& teams) {
  w.template EachKey<int>([&](int category) {
    const bool ofTeams = category == Constants::top_category_team || category == Constants::top_category_team_local;
    ofTeams ? w(teams[category]) : w(players[category]);
  });
}

struct Res_TopInfo {
  int code = 0;
  TopInfoDictionary topInfoDictionary;
  TeamTopInfoDictionary teamTopInfoDictionary;
  int refreshSecond = 0;
  int64_t curServerTime = 0;
  void Wire(auto& w) {
    w(refreshSecond);
    WireLeaderboards(w, topInfoDictionary, teamTopInfoDictionary);
    w(curServerTime);
  }
};

struct FameMemberInfo {
  std::string md5UserId, data;
  // A map of one pair instead of an array.
  void WireWhole(auto& w) {
    w.template EachKey<std::string>([&](std::string id) {
      md5UserId = std::move(id);
      w(data);
    });
  }
};

struct FameInfo {
  int index = 0;
  std::vector<FameMemberInfo> fameMemberInfoList;
};

struct Res_FameInfo {
  int code = 0;
  std::vector<FameInfo> fameInfosList;
  void Wire(auto& w) {
    w.template EachKey<int>([&](int index) { w(fameInfosList.emplace_back(FameInfo{index}).fameMemberInfoList); });
  }
};

}  // namespace game
