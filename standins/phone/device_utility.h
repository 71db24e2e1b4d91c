#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>

#include "engine/core/hold.h"
#include "engine/system/platform.h"
#include "standins/phone/test_sheet.h"

namespace standins {

using RemoteParameters = std::map<std::string, std::string, std::less<>>;

// The agent that knows the device and the installation, and hears the back key. It needs no network.
class DeviceUtility {
 public:
  static constexpr const char* kAgent = "com.tavrin.utils.SdkUtils";

  DeviceUtility(engine::Scene& scene, TestSheet& sheet, RemoteParameters remote);

  // Reports itself initialised, which the game hears in the next step.
  void Start();

  RemoteParameters remote;
  std::string campaign;  // the one that led to the installation

 private:
  engine::Platform::Value Call(std::string_view method, std::span<const engine::Platform::Value> arguments);

  engine::Platform& platform;
  TestSheet& sheet;
  engine::Hold backKey;
};

}  // namespace standins
