#include "frame/native/sdk_utils.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "engine/system/preferences.h"

namespace game {
namespace {

using engine::Platform;

constexpr const char* kAgent = "com.tavrin.utils.SdkUtils";
constexpr const char* kMockKey = "SDKUtils_MockDeviceUniqueID";
constexpr std::string_view kCallbacksOnlyLogged[] = {"OnConsentInfoUpdateFailure", "OnConsentFormLoadSuccess",
                                                     "OnConsentFormLoadFailure"};

}  // namespace

void SdkUtils::Listen() {
  listening = context.scene.devices.platform.answered.On([this](std::string_view object, auto method, auto text) {
    if (object == "SdkUtils") OnCallback(method, text);
  });
}

void SdkUtils::OnCallback(std::string_view method, std::string_view text) {
  const engine::Log& log = context.scene.log;
  if (method == "OnInitializedEvent") {
    log.Info("SdkUtils初始化成功回调");
    IsInitialized = true;
    OnInitialized.Raise();
  } else if (method == "OnBackButtonClickCallBack") {
    log.Info("back按钮点击回调");
    OnBackButtonClick.Raise();
  } else if (method == "OnConsentInfoUpdateSuccess") {
    OnConsentInfoUpdateSuccess(text);
  } else if (std::ranges::count(kCallbacksOnlyLogged, method) > 0) {
    log.Info(engine::Format("ump-{0}", method));
  }
}

void SdkUtils::OnConsentInfoUpdateSuccess(std::string_view status) {
  context.scene.log.Info("ump-OnConsentInfoUpdateSuccess");
  const std::optional<int> number = engine::Parse<int>(status);
  if (!number) return context.scene.log.Error(engine::Format("the consent status \"{0}\" isn't a number", status));
  ConsentInfoUpdateSuccessEvent.Raise(*number);
}

std::string SdkUtils::Ask(const char* method) const {
  return Platform::TextOf(context.scene.devices.platform.Call(kAgent, method));
}

std::string SdkUtils::GetDeviceUniqueID() const {
  const std::string mock = MockDeviceUniqueID();
  return engine::Trim(mock).empty() ? Ask("getGAID") : mock;
}

std::string SdkUtils::MockDeviceUniqueID() const {
  return context.scene.devices.preferences.Get(kMockKey).value_or("");
}

void SdkUtils::EnableMockDeviceUniqueID(std::string_view id) {
  if (engine::Trim(id).empty()) throw std::invalid_argument("模拟的设备id不能未空");
  context.scene.devices.preferences.Set(kMockKey, id);
}

void SdkUtils::DisableMockDeviceUniqueID() { context.scene.devices.preferences.Set(kMockKey, ""); }

bool SdkUtils::IsEu() const { return Platform::IsTrue(context.scene.devices.platform.Call(kAgent, "isEu")); }

void SdkUtils::SetPolicyResult(bool result) {
  context.scene.devices.platform.Call(kAgent, "setPolicyResult", {result});
}

std::optional<std::string> SdkUtils::GetOnlineParameters(const std::string& key) const {
  const Platform::Value value = context.scene.devices.platform.Call(kAgent, "getOnlineParameters", {key});
  if (const auto* text = std::get_if<std::string>(&value)) return *text;
  return std::nullopt;
}

void SdkUtils::OpenInAppReview() { context.scene.devices.platform.CallOrThrow(kAgent, "rateUs"); }

void SdkUtils::ShowPolicy() { context.scene.devices.platform.Call(kAgent, "showPolicy"); }

void SdkUtils::OpenURL(const std::string& address) { context.scene.devices.platform.Open(address); }

}  // namespace game
