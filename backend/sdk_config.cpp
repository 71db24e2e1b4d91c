#include "backend/sdk_config.h"

#include "engine/core/format.h"
#include "engine/core/record.h"

namespace game {
namespace {

struct BaseLabel {
  void Fields(auto& f) {
    f("version", of.version), f("platform", of.platformId), f("userCategory", of.userCategory);
    f("country", of.country), f("origin", of.origin), f("campaign", of.campaign);
  }
  const SdkConfig& of;
};

}  // namespace

void SdkConfig::RefreshRequestUrl() {
  requestUrl = engine::Format("{0}{1}:{2}/halcyraServer/", requestProtocol, hostName, port);
}

void SdkConfig::InitHttpsProtocol(bool isHttps) {
  requestProtocol = isHttps ? "https://" : "http://";
  RefreshRequestUrl();
}

std::string SdkConfig::getBaseData() const { return engine::ToJson(BaseLabel{*this}); }

std::vector<std::string> SdkConfig::PrintInfo() const {
  return {engine::Format("### SdkVersion:{0}", SdkVersion),
          "### Request url:" + requestUrl,
          "### Project id:" + projectId,
          "### Game version:" + version,
          "### Language:" + language,
          "### Res version:" + resVersion,
          engine::Format("### PlatformID:{0};ChannelID:{1};UserCategory:{2}", platformId, channelId, userCategory)};
}

}  // namespace game
