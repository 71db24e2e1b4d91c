#include "frame/forms/ui_mgr_extension.h"

#include "data/temporary_data.h"
#include "frame/constants/analytics_names.h"
#include "frame/constants/asset_names.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"

namespace game {

void UIMgrExtension::ShowShopUI(Context& context, const std::string& enterPage, bool inLevelShop) {
  context.temporary.ShopEnter = enterPage;
  auto* shop = context.ui.ShowUIForms<ShopForm>(ProConst::LEVEL_SHOP_UI_FROMS);
  if (shop != nullptr && inLevelShop) shop->InLevelShop();
  context.hooks.trackEvent(ProConst::TRACK_ENTER_STORE, enterPage);
}

}  // namespace game
