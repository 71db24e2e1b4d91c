#pragma once

#include <string>
#include <utility>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"

namespace tests {

// A native store that says only what the test tells it to. The game has heard it when the call returns.
class HandPlayedStore {
 public:
  explicit HandPlayedStore(engine::Scene& scene) : platform(scene.devices.platform) {
    platform.SetAgent("com.tavrin.inapppurchase.InAppPurchaseAgent", [this](std::string_view method, auto arguments) {
      if (method == "buyProduct") asked = std::get<std::string>(arguments[0]);
      return engine::Platform::Value();
    });
  }

  static std::string Record(std::string_view product, std::string_view order, std::string_view error = "") {
    return engine::Format(R"({"error":"{0}","productId":"{1}","orderId":"{2}","purchaseType":2,"valid":1})", error,
                          product, order);
  }
  void Say(std::string_view method, std::string_view text = "") const {
    platform.answered.Raise("InAppPurchase", method, text);
  }
  // Reports that the product the game has asked for is paid.
  void finish() {
    const std::string record = Record(std::exchange(asked, ""), engine::Format("order-{0}", ++orders));
    Say("OnPurchaseCompletedEvent", record);
    Say("OnVerifyPurchaseCompletedEvent", record);
  }

  std::string asked;  // the product that the game has asked for; empty once it is paid

 private:
  engine::Platform& platform;
  int orders = 0;
};

}  // namespace tests
