/*
 * Joins, queries and saves data for groups and senior groups, and completes a senior group's
 * award. Each method packs its arguments into a request record and passes it to Call with a path
 * and the checks to make first. The record's Wire then writes the config's ids ahead of the
 * caller's values.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

// Inherits the caller's parameters, so brace initialisation copies the whole struct in and Wire
// can name its fields directly.
struct Req_GroupJoin : JoinGroupParams {
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, c.platformId, userId, startTime, endTime, data, category, level);
  }
};

struct Req_GroupQuery {
  std::string groupId;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, groupId, category); }
};

// Writes the same values as Req_GroupJoin in the same order, but without data.
struct Req_GroupQueryByCode : QueryGroupByCodeParams {
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, c.platformId, userId, startTime, endTime, category, level);
  }
};

// Brace initialisation in GroupSaveData fills the fields by position. The three strings share a
// type, so swapping two of them would still compile and send the wrong values.
struct Req_GroupSaveData {
  std::string userId, groupId, data;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, userId, groupId, data, category); }
};

// Sends no groupId, unlike the other senior group records.
struct Req_SeniorGroupJoin {
  std::string userId, data;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, userId, data, category); }
};

struct Req_SeniorGroupQuery {
  std::string userId, groupId;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, userId, groupId, category); }
};

struct Req_SeniorGroupSaveData {
  std::string userId, groupId, data;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, userId, groupId, data, category); }
};

// Writes the same values as Req_SeniorGroupQuery; the path and the reply type tell the two
// operations apart.
struct Req_SeniorGroupAward {
  std::string userId, groupId;
  int category;
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId, userId, groupId, category); }
};

}  // namespace

// Passes no checks of its own, so the parameters go out as the caller set them.
Pending<Res_GroupInfo> HalcyraSdk::GroupJoin(const JoinGroupParams& joinGroupParams) {
  return Call<Res_GroupInfo>("v3/joinGroup", Req_GroupJoin{joinGroupParams});
}

// Only groupId is checked; category is sent whatever its value.
Pending<Res_GroupInfo> HalcyraSdk::GroupQuery(const std::string& groupId, int category) {
  return Call<Res_GroupInfo>("v3/queryGroup", Req_GroupQuery{groupId, category},
                             {Needed(groupId, "GroupQuery groupId")});
}

Pending<Res_GroupInfo> HalcyraSdk::GroupQueryByCode(const QueryGroupByCodeParams& queryGroupByCodeParams) {
  return Call<Res_GroupInfo>("v3/queryGroupByCode", Req_GroupQueryByCode{queryGroupByCodeParams});
}

// All three strings are checked, data included, so a caller with nothing to save must still pass
// some text.
Pending<Res_GroupSaveData> HalcyraSdk::GroupSaveData(const std::string& userId, const std::string& groupId,
                                                     const std::string& data, int category) {
  return Call<Res_GroupSaveData>("v2/saveDataToGroup", Req_GroupSaveData{userId, groupId, data, category},
                                 {Needed(userId, "GroupSaveData userId"), Needed(groupId, "GroupSaveData groupId"),
                                  Needed(data, "GroupSaveData data")});
}

// The category must be above 0, so 0 is refused and 1 is the lowest accepted. It comes first in
// the arguments but last in the record.
Pending<Res_SeniorGroup> HalcyraSdk::SeniorGroupJoin(int category, const std::string& userId, const std::string& data) {
  return Call<Res_SeniorGroup>("v1/joinSeniorGroup", Req_SeniorGroupJoin{userId, data, category},
                               {{category > 0, "### SeniorGroupJoin category can not be less than 0"},
                                Needed(userId, "SeniorGroupJoin userId"),
                                Needed(data, "SeniorGroupJoin data")});
}

// Only groupId goes through a check here; userId and category are sent as given.
Pending<Res_SeniorGroup> HalcyraSdk::SeniorGroupQuery(const std::string& userId, const std::string& groupId,
                                                      int category) {
  return Call<Res_SeniorGroup>("v1/querySeniorGroup", Req_SeniorGroupQuery{userId, groupId, category},
                               {Needed(groupId, "SeniorGroupQuery groupId")});
}

// Answers with a plain operation status, where GroupSaveData has a reply type of its own.
Pending<Res_OperationStatus> HalcyraSdk::SeniorGroupSaveData(const std::string& userId, const std::string& groupId,
                                                             const std::string& data, int category) {
  return Call<Res_OperationStatus>(
      "v1/saveDataSeniorGroup", Req_SeniorGroupSaveData{userId, groupId, data, category},
      {Needed(userId, "SeniorGroupSaveData userId"), Needed(groupId, "SeniorGroupSaveData groupId"),
       Needed(data, "SeniorGroupSaveData data")});
}

Pending<Res_SeniorGroupAward> HalcyraSdk::SeniorGroupAward(const std::string& userId, const std::string& groupId,
                                                           int category) {
  return Call<Res_SeniorGroupAward>("v1/completeAwardSeniorGroup", Req_SeniorGroupAward{userId, groupId, category},
                                    {Needed(groupId, "SeniorGroupAward groupId")});
}

}  // namespace game
