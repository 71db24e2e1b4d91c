#include "payment/store/offer.h"

#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/offers.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

std::string MarkOf(int shopId) { return ProConst::SHOP_DISPOSABLE_GIFT + engine::ToText(shopId); }

}  // namespace

std::string Offer::ShopPrice() const { return engine::ToText(gift.Price) + " $"; }

std::string Offer::Price() const { return "$" + engine::ToText(gift.Price); }

std::optional<Offer> FindOffer(const Context& context, int shopId) {
  const auto* row = context.tables.Get<Shop::Sheet1>(shopId);
  if (row == nullptr) {
    context.scene.log.Warning(engine::Format("the shop has no row {0}", shopId));
    return std::nullopt;
  }
  std::optional<Offer> offer = FindOfferOfGift(context, row->Propid);
  if (offer) offer->row = *row;
  return offer;
}

std::optional<Offer> FindOfferOfGift(const Context& context, int giftId) {
  if (const GiftData* gift = context.Get<GiftConfigureData>().GetShopExcelData(giftId)) return Offer{*gift, {}};
  context.scene.log.Warning(engine::Format("无法找到Prop->{0}", giftId));
  return std::nullopt;
}

bool WasBought(const Context& context, int shopId) { return context.store.GetObjectData<bool>(MarkOf(shopId)); }

void MarkBought(const Context& context, int shopId) {
  context.store.SaveObjectData(MarkOf(shopId), true);
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_SHOW);
}

}  // namespace game
