/*
 * Asks the server for launch data, configuration, its time and version updates. Each method fills
 * a request record and gives it to Call, and the record adds the client's details from SdkConfig
 * while it is written.
 */
#include "backend/operations/call.h"

namespace game {
namespace {

struct Req_Launch {
  std::string userId;
  LaunchParams launchParams;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, userId, c.language, c.platformId, c.channelId, launchParams.keyList);
    // The record's length depends on keyList: an empty list is still written but ends the record,
    // while one key or more brings the categories and then the digests after it.
    if (!launchParams.keyList.empty()) w(launchParams.topCategoryList, launchParams.configMd5Dict);
  }
};

struct Req_QueryConfigInfo {
  std::string userId;
  ConfigDigests configMd5Dict;
  // Here the version goes before userId and the language after it, an order Req_Launch does not
  // share.
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, c.platformId, c.channelId, c.version, userId, c.language, configMd5Dict);
  }
};

struct Req_QueryServerTime {
  void Wire(WireWriter& w, const SdkConfig& c) const { w(c.projectId); }
};

struct Req_QueryVersionUpdateInfo {
  std::string userId;
  void Wire(WireWriter& w, const SdkConfig& c) const {
    w(c.projectId, c.platformId, c.channelId, c.version, userId, c.language);
  }
};

}  // namespace

// The only method here that checks its userId before sending.
Pending<Res_Launch> HalcyraSdk::Launch(const std::string& userId, const LaunchParams& launchParams) {
  return Call<Res_Launch>("v6/launch", Req_Launch{userId, launchParams}, {Needed(userId, "launch userId")});
}

Pending<Res_QueryConfigInfo> HalcyraSdk::QueryConfigInfo(const std::string& userId,
                                                         const ConfigDigests& configMd5Dict) {
  return Call<Res_QueryConfigInfo>("v1/queryConfigInfo", Req_QueryConfigInfo{userId, configMd5Dict});
}

Pending<Res_QueryServerTime> HalcyraSdk::QueryServerTime() {
  return Call<Res_QueryServerTime>("v1/queryServerTime", Req_QueryServerTime{});
}

Pending<Res_QueryVersionUpdateInfo> HalcyraSdk::QueryVersionUpdateInfo(const std::string& userId) {
  return Call<Res_QueryVersionUpdateInfo>("v1/queryVersionUpdateInfo", Req_QueryVersionUpdateInfo{userId});
}

}  // namespace game
