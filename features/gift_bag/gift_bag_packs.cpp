#include "features/gift_bag/gift_bag_packs.h"

#include "analytics/game_track_data.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "engine/core/scene.h"
#include "features/gift_bag/gift_bag_services.h"
#include "features/gift_bag/pack_windows.h"
#include "features/gift_bag/sheets.h"
#include "frame/time/time_mgr.h"
#include "payment/store/internal_purchase_layering_services.h"

namespace game {
namespace {

std::vector<int> ShopIdsOfPack(const ExcelMgr& tables, SpecialGiftBagSkinEnum skin, int gear) {
  const auto* single = tables.Get<InternalPurchaseLayering::GearPosition>(gear);
  const auto* three = tables.Get<SpecialGiftBag::ThreeInOneGift>(gear);
  if (single && skin == SpecialGiftBagSkinEnum::SpecialGiftPackage) return {single->SpecialGiftPackage};
  if (single && skin == SpecialGiftBagSkinEnum::ChristmasGiftPackage) return {single->ChristmasGiftPackage};
  if (three && skin == SpecialGiftBagSkinEnum::ThreeInOneGiftPack) {
    return {three->GiftPackageTotal, three->GiftPackage1, three->GiftPackage2, three->GiftPackage3};
  }
  return {};
}

}  // namespace

std::optional<int> GiftBagSetting(const Context& context, std::string_view id) {
  if (const auto* row = context.tables.Get<SpecialGiftBag::Sheet1>(id)) return row->Consume;
  context.scene.log.Warning(engine::Format("the packs have no setting {0}", id));
  return std::nullopt;
}

std::vector<Offer> OffersOfPack(const Context& context, SpecialGiftBagSkinEnum skin, SpecialGiftBagGearEnum gear) {
  const std::vector<int> shopIds = ShopIdsOfPack(context.tables, skin, static_cast<int>(gear));
  if (shopIds.empty()) context.scene.log.Warning(engine::Format("the pack {0} has no gear {1}", skin, gear));
  std::vector<Offer> offers;
  for (const int shopId : shopIds) {
    std::optional<Offer> offer = FindOffer(context, shopId);
    if (!offer) return {};
    offers.push_back(*std::move(offer));
  }
  return offers;
}

bool GiftBagPack::NewIsOpen(const SpecialGiftBagData& record) const {
  const bool slotIsFree = record.specialGiftBagActivityStatus == SpecialGiftBagActivityStatus::None &&
                          record.EndDateTime < context.time.GetUtcDateTime();
  const std::optional<int> startLevel = GiftBagSetting(context, "SpecialGiftBagStart");
  return slotIsFree && startLevel && context.Get<AllLevelData>().CurrentMaxLevel() >= *startLevel && End(record) &&
         !OffersOfPack(context, skin, PriceGear()).empty();
}

void GiftBagPack::NewOpen(SpecialGiftBagData& record) const {
  // Its window may have closed while the pop-ups before it were read.
  const std::optional<engine::UtcTime> end = End(record);
  if (!end) return;
  record.specialGiftBagGearEnum = PriceGear();
  record.num = 0;
  record.EndDateTime = *end;
  record.specialGiftBagActivityStatus = SpecialGiftBagActivityStatus::Open;
  record.skin = skin;
  context.Get<GiftBagServices>().OnOpened();
}

SpecialGiftBagGearEnum GiftBagPack::PriceGear() const {
  const int gear = context.Get<InternalPurchaseLayeringServices>().ReturnPrice(priceName);
  const bool hasPaid = context.Get<GameTrackData>().PayAmount.Get() != 0;
  return hasPaid && gear != 0 ? static_cast<SpecialGiftBagGearEnum>(gear) : SpecialGiftBagGearEnum::Gear1;
}

std::optional<engine::UtcTime> GiftBagPack::EndInWeek(int remainder, std::string_view startId,
                                                      std::string_view endId) const {
  const engine::UtcTime now = context.time.GetUtcDateTime();
  const std::optional<int> week = context.Get<GiftBagServices>().GetWeeksSinceInitialDate(now);
  const std::optional<int> start = GiftBagSetting(context, startId), end = GiftBagSetting(context, endId);
  if (!week || !start || !end) return std::nullopt;
  return EndOfPack({remainder, *start, *end}, *week, now);
}

std::optional<engine::UtcTime> ChristmasGiftPackage::End(const SpecialGiftBagData& record) const {
  const std::optional<int> start = GiftBagSetting(context, "ChristmasGiftPackageStart");
  const std::optional<int> end = GiftBagSetting(context, "ChristmasGiftPackageEnd");
  if (!start || !end) return std::nullopt;
  return EndOfPack({TimeMgr::ConvertUtcTime(*start), TimeMgr::ConvertUtcTime(*end)},
                   record.SpecialGiftPackageEndTimeDic.Find(SpecialGiftBagSkinEnum::ChristmasGiftPackage),
                   context.time.GetUtcDateTime());
}

std::optional<engine::UtcTime> ThreeInOneGiftPack::End(const SpecialGiftBagData&) const {
  return EndInWeek(/*remainder=*/0, "ThreeInOneGiftBagTimeStart", "ThreeInOneGiftBagTimeEnd");
}

std::optional<engine::UtcTime> SpecialGiftBagServices::End(const SpecialGiftBagData&) const {
  return EndInWeek(/*remainder=*/1, "SpecialGiftBagTimeStart", "SpecialGiftBagTimeEnd");
}

}  // namespace game
