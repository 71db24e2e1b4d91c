// The bridges to a store. They only send requests; the answers arrive at the `InAppPurchaseSdk`.
#pragma once

#include <string>
#include <vector>

#include "engine/core/ref.h"

namespace engine {
class Platform;
}

namespace game {

class InAppPurchaseSdk;
class TimeMgr;

using ProductIds = std::vector<std::string>;

class IInAppPurchaseSdk {
 public:
  virtual ~IInAppPurchaseSdk() = default;

  virtual void BuyProduct(const std::string& productId) = 0;
  virtual void SubProduct(const std::string& productId) = 0;
  virtual void Setup(const ProductIds& productIds, const ProductIds& subscriptionIds) = 0;
};

// A bridge to a native part.
class InAppPurchaseSdkBase : public IInAppPurchaseSdk {
 public:
  // "true@a#b@s"; an empty list is left out together with its "@".
  static std::string IdsToString(const ProductIds& productIds, const ProductIds& subscriptionIds);
};

class AndroidInAppPurchaseSdk final : public InAppPurchaseSdkBase {
 public:
  explicit AndroidInAppPurchaseSdk(engine::Platform& platform) : platform(platform) {}

  void BuyProduct(const std::string& productId) override;
  void SubProduct(const std::string& productId) override;
  void Setup(const ProductIds& productIds, const ProductIds& subscriptionIds) override;

 private:
  engine::Platform& platform;
};

// For builds without any store, unlike this one: every purchase succeeds, and costs nothing.
class DefaultInAppPurchaseSdk final : public IInAppPurchaseSdk {
 public:
  explicit DefaultInAppPurchaseSdk(TimeMgr& time) : time(time) {}

  void SetInAppPurchaseSdk(InAppPurchaseSdk& component);
  void BuyProduct(const std::string& productId) override;
  void SubProduct(const std::string& productId) override;
  void Setup(const ProductIds& productIds, const ProductIds& subscriptionIds) override;

 private:
  TimeMgr& time;
  engine::Ref<InAppPurchaseSdk> sdk;
};

}  // namespace game
