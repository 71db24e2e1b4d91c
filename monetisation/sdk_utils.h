#pragma once

#include <string>

#include "frame/context.h"

namespace game {

// The bridge to the device's native utilities.
class SdkUtils {
 public:
  explicit SdkUtils(Context& context) : context(context) {}
  virtual ~SdkUtils() = default;

  virtual void DisableMockDeviceUniqueID() {}
  virtual std::string GetPlayerSourceCampaign() { return ""; }

 protected:
  Context& context;
};

}  // namespace game
