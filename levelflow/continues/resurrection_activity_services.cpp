#include "levelflow/continues/resurrection_activity_services.h"

#include "analytics/game_track_data.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "data/sheets/offers.h"
#include "data/temporary_data.h"
#include "payment/store/internal_purchase_layering_services.h"

namespace game {
namespace {

constexpr int kPackForFirstPurchase = 21;

}  // namespace

bool ResurrectionActivityServices::IsStartActivity() const {
  const int largestPurchase = context.tables.Tunable("ResurrectionActivityMaxMony").Consume / 100;  // cents are dropped
  const int newest = context.Get<AllLevelData>().CurrentMaxLevel();
  return context.Get<GameTrackData>().MaxPayAmount.Get() <= static_cast<float>(largestPurchase) &&
         newest >= context.tables.Tunable("ResurrectionActivityStart").Consume && context.temporary.InLevel == newest;
}

int ResurrectionActivityServices::ResurrectionActivityShow() {
  const int packOfTier = PackOfTier();
  const bool hasPaid = context.Get<GameTrackData>().PayAmount.Get() != 0;
  id = !IsStartActivity() ? 0 : hasPaid ? packOfTier : kPackForFirstPurchase;
  return id;
}

int ResurrectionActivityServices::PackOfTier() const {
  const int gear = context.Get<InternalPurchaseLayeringServices>().ReturnPrice("ResurrectionGiftBag");
  const auto* row = gear == 0 ? nullptr : context.tables.Get<InternalPurchaseLayering::GearPosition>(gear);
  return row ? row->ResurrectionGiftBag : 0;
}

std::string ResurrectionActivityServices::Price() const {
  const auto* offer = context.tables.Get<Shop::Sheet1>(id);
  const GiftData* gift = offer ? context.Get<GiftConfigureData>().GetShopExcelData(offer->Propid) : nullptr;
  return gift ? engine::ToText(gift->Price) : "";
}

}  // namespace game
