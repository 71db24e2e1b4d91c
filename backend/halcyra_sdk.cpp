#include "backend/halcyra_sdk.h"

#include "backend/wire/http_tools.h"
#include "backend/wire/wire_reader.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace game {

void HalcyraSdk::Init(std::optional<SdkConfig> sdkConfig) {
  if (!sdkConfig) return Log("### SDK config is null.Please set the config first.");
  config = std::move(sdkConfig);
  refreshSdkConfig();
  config->RefreshRequestUrl();
  for (const std::string& line : config->PrintInfo()) Log(line);
}

void HalcyraSdk::Log(const std::string& content) const {
  if (!isLogPrint) return;
  scene.log.Info(content);
  for (const LogEventHandle& handler : std::vector(OnLogEvent)) handler(content);
}

HalcyraSdk::Check HalcyraSdk::Needed(const std::string& text, std::string_view what) {
  return {!text.empty(), engine::Format("### {0} could not to be null or empty string", what)};
}

bool HalcyraSdk::MaySend(std::initializer_list<Check> checks) const {
  for (const Check& check : checks) {
    if (check.passed) continue;
    Log(check.line);
    return false;
  }
  if (!config) Log("### SDK is not init.Please call HalcyraSdk.init() when launch application");
  return IsInit();
}

engine::Hold HalcyraSdk::SendPost(std::string_view path, std::string body, std::function<void(std::string_view)> read,
                                  std::function<void()> done) {
  const uint8_t key = config->transformKey;
  const int timeOut =
      config->requestTimeOutSecond < 1 ? SdkConfig::kDefaultTimeOutSecond : config->requestTimeOutSecond;
  const auto take = [this, key, read = std::move(read), done = std::move(done)](engine::HttpReply reply) {
    try {
      if (reply.status == 0) throw WireError(reply.failure);
      if (HttpTools::IsSuccess(reply)) read(HttpTools::Encode(std::move(reply.body), key));
    } catch (const WireError& error) {
      Log(engine::Format("### Network is disable:{0}", error.what()));
    }
    done();
  };
  return Send(HttpTools::Post(config->requestUrl + std::string(path), HttpTools::Encode(std::move(body), key),
                              "application/x-msgpack", timeOut),
              take);
}

engine::Hold HalcyraSdk::Send(engine::HttpRequest request, std::function<void(engine::HttpReply)> answer) {
  return scene.devices.http.Send(scene.jobs, std::move(request), std::move(answer));
}

}  // namespace game
