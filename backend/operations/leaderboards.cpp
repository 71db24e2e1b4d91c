/*
 * Queries the top lists of chosen categories for a user, and the fame list for the whole project.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_TopInfo {
  std::string userId;
  std::vector<int> topCategoryList;
  // The userId goes before platformId here, the reverse of the group records.
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, userId, c.platformId, topCategoryList); }
};

struct Req_FameInfo {
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId, c.platformId); }
};

}  // namespace

// Only userId is checked, so an empty category list is still sent.
Pending<Res_TopInfo> HalcyraSdk::QueryTopInfo(const std::string& userId, const std::vector<int>& topCategoryList) {
  return Call<Res_TopInfo>("v4/queryTopInfo", Req_TopInfo{userId, topCategoryList},
                           {Needed(userId, "query top info userId")});
}

Pending<Res_FameInfo> HalcyraSdk::QueryFameInfo() { return Call<Res_FameInfo>("v1/queryFameInfo", Req_FameInfo{}); }

}  // namespace game
