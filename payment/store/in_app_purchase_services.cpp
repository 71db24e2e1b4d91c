#include "payment/store/in_app_purchase_services.h"

#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/gifts.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/dialogs/global_loading_ui_form.h"
#include "frame/dialogs/room_to_save.h"
#include "frame/run_notes.h"
#include "frame/store/data_mgr.h"
#include "payment/store/in_app_purchase.h"
#include "payment/store/oopa_services.h"
#include "payment/store/order_origins.h"
#include "payment/store/taken_orders.h"

namespace game {

void InAppPurchaseServices::Init() {
  ListProducts();
  const auto& gifts = context.Get<GiftConfigureData>();
  auto& store = context.Get<InAppPurchase>();
  store.Initialize(gifts.ProductIdsList(), gifts.SubscriptionIdsList());

  listeners.push_back(store.OnPurchaseCanceled().On([this] { OnCanceled(); }));
  listeners.push_back(store.OnPurchaseCompleted().On(std::bind_front(&InAppPurchaseServices::OnCompleted, this)));
  // The store may report the running purchase only in its answer to a query.
  listeners.push_back(store.OnQueryPurchasesAsyncCallback().On([this](const auto& type, const auto& orders) {
    if (type != "inapp" || !orders.purchaseDetail) return;
    for (const PurchaseDetail& order : *orders.purchaseDetail) {
      const bool awaited = state == InAppPurchaseeeEnum::Purchasing && order.productId == PurchasingID;
      if (awaited && order.error.empty()) OnCompleted("", order);
    }
  }));
  listeners.push_back(store.OnRestoreEventCompleted().On(std::bind_front(&InAppPurchaseServices::OnRestored, this)));
  listeners.push_back(
      store.OnSetupFinished().On([this](const std::string&) { context.scene.log.Info("内购设置完成"); }));
  listeners.push_back(store.OnUpdateProductData().On([this](const ProductDetails& offered) {
    for (const auto& [productId, product] : offered) UpdatePrice(productId, product);
  }));
  context.scene.log.Info("InAppPurchaseServices 初始化结束");
}

void InAppPurchaseServices::ListProducts() {
  for (const GiftConfigure::Sheet1& row : context.tables.GetList<GiftConfigure::Sheet1>()) {
    if (row.CommodityID.empty()) continue;
    if (!giftConfigureDatas.emplace(row.CommodityID, &row).second) {
      context.scene.log.Error(engine::Format("gift {0} repeats the product {1}", row.ID, row.CommodityID));
      continue;
    }
    productDetails[row.CommodityID] = {row.CommodityID, row.Price, row.Describe, engine::Format("$ {0}", row.Price),
                                       "USD"};
  }
}

const ProductDetail* InAppPurchaseServices::GetProductDetail(std::string_view productId) const {
  const auto found = productDetails.find(productId);
  return found == productDetails.end() ? nullptr : &found->second;
}

std::string InAppPurchaseServices::GetProductAdjustID(std::string_view productId) const {
  const auto found = giftConfigureDatas.find(productId);
  return found == giftConfigureDatas.end() ? "" : found->second->adjustID;
}

void InAppPurchaseServices::UpdatePrice(std::string_view productId, const ProductDetail& offered) {
  const auto found = productDetails.find(productId);
  if (found == productDetails.end()) return;
  found->second.price = offered.price;
  found->second.priceDisplay = offered.priceDisplay;
  found->second.priceCurrencyCode = offered.priceCurrencyCode;
}

void InAppPurchaseServices::BuyProduct(const std::string& productId, Completion completion) {
  if (state != InAppPurchaseeeEnum::NotPurchased) return context.scene.log.Info("购买未结束  不能重复购买");
  // What can't be saved mustn't be paid: the order would be lost if the game ended before there is room.
  if (context.scene.routines.Run(WithRoomToSave(context, [] {})).Running()) return;
  purchaseSign = GlobalLoadingUIForm::Wait(context, [this] { EndPurchase(); });
  context.notes.PurchaseProductId = PurchasingID = productId;
  Action = std::move(completion);
  state = InAppPurchaseeeEnum::Purchasing;
  if (context.Get<OOPAServices>().Holds(productId)) return context.scene.Post([this] { CompleteWithWaitingOrder(); });
  context.Get<InAppPurchase>().BuyProduct(productId);
}

void InAppPurchaseServices::CompleteWithWaitingOrder() {
  const Completion completion = EndPurchase();
  if (!completion) return;  // A restart has ended the purchase, so the order is delivered on the map.
  context.scene.log.Guard("a paid order's completion", [&] {
    auto transaction = context.store.Transaction();
    const std::optional<PurchaseDetail> order = context.Get<OOPAServices>().Take(PurchasingID);
    if (order) completion("", *order);
    OrderOrigins::Take(context, PurchasingID);
    transaction.Commit();
  });
}

InAppPurchaseServices::Completion InAppPurchaseServices::EndPurchase() {
  purchaseSign.End();
  state = InAppPurchaseeeEnum::NotPurchased;
  return std::exchange(Action, nullptr);
}

void InAppPurchaseServices::OnCompleted(const std::string& error, const PurchaseDetail& detail) {
  if (TakenOrders::Contains(context, detail.orderId)) return;
  auto& pending = context.Get<OOPAServices>();
  const bool own =
      state == InAppPurchaseeeEnum::Purchasing && (detail.productId.empty() || detail.productId == PurchasingID);
  if (!own) return pending.Add({detail});

  const Completion completion = EndPurchase();
  if (!error.empty()) return;
  PurchaseDetail order = detail;
  order.productId = PurchasingID;
  const bool delivered = context.scene.log.Guard("a purchase's completion", [&] {
    auto transaction = context.store.Transaction();
    TakenOrders::Note(context, order.orderId);
    TakenOrders::NoteDelivery(context, order);
    if (completion) completion(error, detail);
    OrderOrigins::Take(context, order.productId);
    transaction.Commit();
  });
  if (!delivered) return pending.Add({order});
  context.scene.log.Info("购买   " + order.productId + "成功");
}

void InAppPurchaseServices::OnCanceled() {
  EndPurchase();
  const ProductDetail* product = GetProductDetail(context.notes.PurchaseProductId);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_PAG_FAIL, product ? std::optional(*product) : std::nullopt);
  context.scene.log.Info("取消购买");
}

void InAppPurchaseServices::ResumePurchase(RestoreCompletion completion) {
  if (context.scene.devices.platform.kind != engine::PlatformKind::IOS || restoreSign) return;
  restoreAction = std::move(completion);
  restoreSign = GlobalLoadingUIForm::Wait(context);
  context.Get<InAppPurchase>().ResumePurchase();
}

void InAppPurchaseServices::OnRestored(const std::string& error, const std::vector<std::string>& productIds) {
  restoreSign.End();
  context.scene.log.Info("内购恢复完成->" + error);
  if (const RestoreCompletion completion = std::exchange(restoreAction, nullptr)) completion(error, productIds);
}

}  // namespace game
