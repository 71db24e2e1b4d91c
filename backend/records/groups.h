#pragma once

#include "backend/records/reply.h"

namespace game {

// Times are milliseconds since 1970.
struct JoinGroupParams {
  std::string userId;
  int64_t startTime = 0, endTime = 0;
  std::string data;
  int category = 0, level = 0;
};

struct QueryGroupByCodeParams {
  std::string userId;
  int64_t startTime = 0, endTime = 0;
  int category = 0, level = 0;
};

struct Res_GroupInfo {
  int code = 0;
  std::string groupId;
  std::optional<TextMap> memberInfoDict;  // public id to data text; there at code 200
  int level = 0;
  void Wire(auto& w) { w(groupId, memberInfoDict, level); }
};

struct Res_GroupSaveData {
  int code = 0;
};

struct SeniorGroup {
  std::string id, code;
  int category = 0, level = 0, maxMemberCount = 0, validTimeInSecond = 0, calculateTimeInSecond = 0;
  TextMap memberInfoDict, completedMemberInfoDict, groupAwardDict;
  void Wire(auto& w) {
    w(id, code, category, level, maxMemberCount, validTimeInSecond, calculateTimeInSecond);
    w(memberInfoDict, completedMemberInfoDict, groupAwardDict);
  }
};

struct SeniorGroupTop {
  TextMap memberInfoDict;  // best first
  int userTopIndex = 0;
  TextMap topAwardDict;
  void Wire(auto& w) {
    w(topAwardDict);
    w.Pairs(memberInfoDict);
    w(userTopIndex);
  }
};

struct SeniorGroupInfo {
  int category = 0;
  std::string code;
  int status = 0, validTimeInSecond = 0, calculateTimeInSecond = 0;
  void Wire(auto& w) { w(category, code, status, validTimeInSecond, calculateTimeInSecond); }
};

struct SeniorGroupAwardInfo {
  int index = 0;
  std::string awardItemId;
  void Wire(auto& w) { w(index, awardItemId); }
};

struct Res_SeniorGroup {
  int code = 0;
  std::optional<SeniorGroup> seniorGroup;
  std::optional<SeniorGroupTop> seniorGroupTop;
  void Wire(auto& w) { w.Row(seniorGroup, seniorGroupTop); }
};

struct Res_SeniorGroupAward {
  int code = 0;
  engine::OrderedMap<std::string, SeniorGroupAwardInfo> awardInfoDict;
  void Wire(auto& w) {
    w(awardInfoDict["group"]);
    w(awardInfoDict["top"]);
  }
};

}  // namespace game
