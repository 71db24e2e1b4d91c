#include "commerce/components.h"

#include "commerce/offers/gift_bag/gift_bag_forms.h"
#include "commerce/offers/gift_bag/special_gift_bag_entrance.h"
#include "commerce/offers/remove_ads/remove_ads_entrance.h"
#include "commerce/offers/remove_ads/remove_ads_ui_form.h"
#include "commerce/offers/shop/shop_items.h"
#include "commerce/offers/shop/shop_ui_form.h"
#include "commerce/offers/starter/beginner_pack_entrance.h"
#include "commerce/offers/starter/beginner_pack_ui_form.h"
#include "commerce/offers/treasure/endless_treasure_entrance.h"
#include "commerce/offers/treasure/endless_treasure_form.h"
#include "commerce/offers/treasure/endless_treasure_item.h"
#include "frame/components.h"

namespace game {

void RegisterCommerceComponents(engine::Assets& assets) {
  RegisterComponents<ShopUIForm, ShopBigItem, ShopSmallItem>(assets);
  RegisterComponents<BeginnerPackUIForm, BeginnerPackRewardItem, BeginnerPackEntrance>(assets);
  RegisterComponents<SpecialGiftBagUIForm, ChristmasGiftPackageUIForm, ThreeInOneGiftPackUIForm,
                     SpecialGiftBagEntrance>(assets);
  RegisterComponents<RemoveAdsUIForm, RemoveAdsWinUIForm, RemoveAdsEntrance>(assets);
  RegisterComponents<EndlessTreasureA, EndlessTreasureB, EndlessTreasureEntrance>(assets);
  RegisterComponents<EndlessTreasureItem, EndlessTreasureItemA, EndlessTreasureRewardBox>(assets);
}

}  // namespace game
