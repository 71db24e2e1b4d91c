#include "standins/phone/device_utility.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/input.h"

namespace standins {
namespace {

using Value = engine::Platform::Value;

constexpr const char* kSdkUtils = "SdkUtils";
constexpr std::string_view kEuropeanUnion =
    "AT BE BG CY CZ DE DK EE ES FI FR GR HR HU IE IT LT LU LV MT NL PL PT RO SE SI SK";

}  // namespace

DeviceUtility::DeviceUtility(engine::Scene& scene, TestSheet& sheet, RemoteParameters remote)
    : remote(std::move(remote)), platform(scene.devices.platform), sheet(sheet) {
  platform.SetAgent(kAgent, [this](std::string_view method, auto arguments) { return Call(method, arguments); });
  // Doesn't use `Answer`, which would delay the key by a step.
  backKey = scene.input.back.On([this] {
    if (!this->sheet.Dismiss()) platform.answered.Raise(kSdkUtils, "OnBackButtonClickCallBack", "");
  });
}

void DeviceUtility::Start() { platform.Answer(kSdkUtils, "OnInitializedEvent", ""); }

Value DeviceUtility::Call(std::string_view method, std::span<const Value> arguments) {
  if (method == "getGAID") return platform.DeviceId();
  if (method == "getGeo") return platform.country;
  if (method == "isEu") return std::ranges::count(engine::Words(kEuropeanUnion), platform.country) > 0;
  if (method == "getPlayerSourceNetwork") return std::string("test");
  if (method == "getPlayerSourceCampaign") return campaign;
  if (method == "getAdjustAdId") return "install-" + platform.DeviceId().substr(0, 12);
  if (method == "getOnlineParameters" && !arguments.empty()) {
    const auto found = remote.find(engine::Platform::TextOf(arguments[0]));
    if (found != remote.end()) return found->second;
  }
  if (method == "rateUs") sheet.Show("The store's review prompt");
  if (method == "showPolicy") sheet.Show("The privacy page");
  return {};
}

}  // namespace standins
