#include "app/pop_ups/late_orders.h"

#include "data/gift_configure_data.h"
#include "features/gift_bag/gift_bag_forms.h"
#include "features/pass/pass_check_services.h"
#include "features/remove_ads/remove_ads_ui_form.h"
#include "features/shop/shop_items.h"
#include "features/starter/beginner_pack_ui_form.h"
#include "features/treasure/endless_treasure_services.h"
#include "frame/forms/ui_mgr.h"
#include "frame/store/data_mgr.h"
#include "kit/rewards/reward_ui_form2.h"
#include "levelflow/continues/continues.h"
#include "payment/store/oopa_services.h"
#include "payment/store/order_origins.h"

namespace game {
namespace {

// The offers that are sold through kit/offers/sale.h. A late order completes its offer just as one on time would.
constexpr const SaleTerms* kSellers[] = {
    &kShopTerms, &kStarterTerms, &kSpecialTerms, &kChristmasTerms, &kRemoveAdsFormTerms, &kRemoveAdsPanelTerms,
};

void Grant(Context& context, const GiftData& gift, const GiftContent& goods) {
  const std::optional<OrderOrigin> origin = OrderOrigins::Take(context, gift.CommodityID);
  if (origin && origin->seller == EndlessTreasureServices::kSeller) {
    context.Get<EndlessTreasureServices>().ReceiveRaward(origin->place, {{origin->end}}, gift.ID);
    return;
  }
  for (const SaleTerms* terms : kSellers) {
    if (origin && origin->seller == terms->reason) return GrantLate(context, *terms, *origin, goods);
  }
  context.Get<GiftConfigureData>().ReceiveGift(goods, "OOPA", /*sendMessage=*/false);
}

}  // namespace

void DeliverOrders(Context& context, std::function<void()> done) {
  auto transaction = context.store.Transaction();
  auto& orders = context.Get<OOPAServices>();
  const std::optional<PurchaseDetail> order = orders.FistPurchaseDetail();
  const GiftData* gift = order ? orders.GetShop(*order) : nullptr;
  const GiftContent goods = gift ? WithCoinsForMoves(context, gift->Content) : GiftContent{};
  auto& pass = context.Get<PassCheckServices>();
  // If the pass would open nothing, as for a player who has it already, its gift's coins come instead.
  const bool makesVip = gift && gift->ID == PassCheckServices::kProduct && pass.TakesLateOrder();
  if (makesVip) {
    pass.PurchaseVip();
  } else if (gift) {
    Grant(context, *gift, goods);
  }
  transaction.Commit();

  if (makesVip) return DeliverOrders(context, std::move(done));
  auto* form = gift ? context.ui.ShowUIForms<RewardUIForm2>() : nullptr;
  if (form == nullptr) return done();
  form->Init(
      goods, [&context, done] { DeliverOrders(context, done); }, "");
}

}  // namespace game
