#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/event.h"
#include "frame/context.h"

namespace game {

// The bridge to what the phone knows of the device, the installation and the remote parameters.
class SdkUtils {
 public:
  explicit SdkUtils(Context& context) : context(context) {}

  // Begins to take the native calls to "SdkUtils".
  void Listen();

  // The advertising id, unless a tester has set another.
  std::string GetDeviceUniqueID() const;
  std::string MockDeviceUniqueID() const;
  // Throws for a blank id.
  void EnableMockDeviceUniqueID(std::string_view id);
  void DisableMockDeviceUniqueID();

  // The device's country code.
  std::string GetGeo() const { return Ask("getGeo"); }
  bool IsEu() const;
  void SetPolicyResult(bool result);
  // None if no value is set. The values are only complete once `IsInitialized`.
  std::optional<std::string> GetOnlineParameters(const std::string& key) const;

  // Where the installation came from, and its id at the attribution back end. Each may be empty.
  std::string GetPlayerSourceNetwork() const { return Ask("getPlayerSourceNetwork"); }
  std::string GetPlayerSourceCampaign() const { return Ask("getPlayerSourceCampaign"); }
  std::string GetAdjustAdId() const { return Ask("getAdjustAdId"); }

  // Throws if the store's prompt can't be opened.
  void OpenInAppReview();
  void ShowPolicy();
  void OpenURL(const std::string& address);

  bool IsInitialized = false;
  engine::Event<> OnInitialized;  // Raised once: look at `IsInitialized` first.
  engine::Event<> OnBackButtonClick;
  engine::Event<int> ConsentInfoUpdateSuccessEvent;

 private:
  std::string Ask(const char* method) const;
  void OnCallback(std::string_view method, std::string_view text);
  void OnConsentInfoUpdateSuccess(std::string_view status);

  Context& context;
  engine::Hold listening;
};

}  // namespace game
