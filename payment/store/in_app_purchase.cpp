#include "payment/store/in_app_purchase.h"

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "frame/context_link.h"

namespace game {

void InAppPurchase::Initialize(const ProductIds& productIds, const ProductIds& subscriptionIds) {
  engine::Scene& scene = context.scene;
  sdk = scene.root.Need(kStartObject).Add("InAppPurchase").Add<InAppPurchaseSdk>();
  sdk->Initialize(std::make_unique<AndroidInAppPurchaseSdk>(scene.devices.platform), productIds, subscriptionIds);
}

}  // namespace game
