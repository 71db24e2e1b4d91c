#pragma once

#include "backend/records/groups.h"
#include "backend/records/leaderboards.h"
#include "backend/records/mail.h"
#include "backend/records/user_strategy.h"
#include "backend/records/users.h"

namespace game {

// For each configuration category, the digest of the copy that the caller has.
using ConfigDigests = engine::OrderedMap<int, std::string>;

struct LaunchParams {
  std::vector<int> keyList, topCategoryList;
  ConfigDigests configMd5Dict;
};

struct ConfigInfo {
  int category = 0;
  bool isUpdate = false;
  std::string md5, value;
  void Wire(auto& w) { w(category, isUpdate, md5, value); }
};

// What wasn't asked for is absent, and so is an empty list.
struct Res_Launch {
  int code = 0;
  int64_t serverTime = 0;  // milliseconds since 1970
  int refreshSecond = 0;
  std::optional<TopInfoDictionary> topInfoDictionary;
  std::optional<TeamTopInfoDictionary> teamTopInfoDictionary;
  std::optional<std::vector<UserEmail>> userEmailsList;
  std::optional<std::vector<UserStrategy>> userStrategyList;
  std::optional<ServerUserInfo> serverUserInfo;
  std::string userTeamId;
  std::optional<std::vector<ConfigInfo>> configInfoList;
  std::optional<std::vector<SeniorGroupInfo>> seniorGroupInfoList;

  void Wire(auto& w) {
    w.template EachKey<int>([&](int key) {
      switch (key) {
        case Constants::launch_key_1_server_time:
          return w(serverTime);
        case Constants::launch_key_2_top:  // two values behind one key
          w(refreshSecond);
          return WireLeaderboards(w, topInfoDictionary.emplace(), teamTopInfoDictionary.emplace());
        case Constants::launch_key_3_email:
          return w.AbsentIfEmpty(userEmailsList);
        case Constants::launch_key_4_strategy:
          return w.AbsentIfEmpty(userStrategyList);
        case Constants::launch_key_5_user_data:
          return w(serverUserInfo);
        case Constants::launch_key_6_team_info:
          return w.Row(userTeamId);
        case Constants::launch_key_7_config_info:
          return w.AbsentIfEmpty(configInfoList);
        case Constants::launch_key_8_senior_group:
          return w.AbsentIfEmpty(seniorGroupInfoList);
        default:
          return w.Skip();
      }
    });
  }
};

struct Res_QueryConfigInfo {
  int code = 0;
  std::vector<ConfigInfo> configInfoList;
  void Wire(auto& w) { w(configInfoList); }
};

struct Res_QueryServerTime {
  int code = 0;
  int64_t curServerTime = 0;
  static constexpr bool kUngated = true;
  void Wire(auto& w) { w(curServerTime); }
};

}  // namespace game
