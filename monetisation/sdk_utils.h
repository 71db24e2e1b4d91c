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

  // The device's region code.
  virtual std::string GetGeo();
  virtual void OpenURL(const std::string& address);
  virtual void OpenInAppReview() {}

 protected:
  Context& context;
};

}  // namespace game
