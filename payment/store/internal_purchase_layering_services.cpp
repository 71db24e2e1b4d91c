#include "payment/store/internal_purchase_layering_services.h"

#include <algorithm>

#include "account/identity/strategy_info_services.h"
#include "analytics/game_track_data.h"
#include "data/excel_mgr.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/store/data_mgr.h"
#include "frame/text/version.h"
#include "frame/time/time_mgr.h"
#include "frame/time/windows.h"
#include "payment/store/offer.h"

namespace game {
namespace {

using InternalPurchaseLayering::GearPosition;
using Rule = InternalPurchaseLayering::Sheet1;

// From this version on it is the server that switches the rules on.
constexpr const char* kServerDecidesFrom = "1.81.0";

struct TieredOffer {
  std::string_view name;
  std::vector<int> Rule::*gears;
  int GearPosition::*pack;
};

constexpr TieredOffer kTieredOffers[] = {
    {"ResurrectionGiftBag", &Rule::ResurrectionGiftBag, &GearPosition::ResurrectionGiftBag},
    {"SpecialGiftPackage", &Rule::SpecialGiftPackage, &GearPosition::SpecialGiftPackage},
    {"ChristmasGiftPackage", &Rule::ChristmasGiftPackage, &GearPosition::ChristmasGiftPackage},
    {"ThreeInOneGiftPack", &Rule::ThreeInOneGiftPack, &GearPosition::ThreeInOneGiftPack},
};

bool IsBelow(std::string_view version, std::string_view other) {
  return VersionNumbers(version) < VersionNumbers(other);
}

}  // namespace

void InternalPurchaseLayeringServices::Init() {
  record = context.store.GetObjectData<InternalPurchaseLayeringDate>(ProConst::DATA_INTERNAL_PURCHASE_LAYERING_DATA);
  if (IsBelow(record.version, kServerDecidesFrom)) SwitchOn();
  if (const std::string& running = context.scene.devices.platform.appVersion; IsBelow(record.version, running)) {
    record.version = running;
    Save();
  }
  context.Get<StrategyInfoServices>().Add("InternalPurchaseLayering", [this](const auto&...) {
    SwitchOn();
    context.scene.log.Info("收集活动  " + engine::ToJson(record.sheetDic));
  });
}

void InternalPurchaseLayeringServices::SwitchOn() {
  on = true;
  record.sheetDic = context.tables.GetIntDic<Rule>();
  Save();
}

void InternalPurchaseLayeringServices::Save() {
  context.store.SaveObjectData(ProConst::DATA_INTERNAL_PURCHASE_LAYERING_DATA, record);
}

Payer InternalPurchaseLayeringServices::GetPayer() const {
  const auto& counters = context.Get<GameTrackData>();
  const double seconds = TimeMgr::GetSubSeconds(context.time.GetDateTime(), counters.PayDateTime.Get());
  return {static_cast<int>(seconds / kSecondsPerDay), counters.PayTimes.Get(), counters.PayAmount.Get(),
          counters.MaxPayAmount.Get()};
}

const Rule* InternalPurchaseLayeringServices::Tier() const {
  return on ? TierOf(context.tables.GetList<Rule>(), GetPayer(), context.scene.log) : nullptr;
}

std::string InternalPurchaseLayeringServices::GetRFM() const {
  const Rule* tier = Tier();
  return tier ? tier->RFM : "";
}

int InternalPurchaseLayeringServices::ReturnPrice(std::string_view name) const {
  const Rule* tier = Tier();
  if (tier == nullptr) return 0;
  const Payer payer = GetPayer();
  int gear = 0;
  if (const auto* offer = std::ranges::find(kTieredOffers, name, &TieredOffer::name);
      offer != std::end(kTieredOffers)) {
    gear = ChooseGear(tier->*offer->gears, payer.largest, [&](int each) { return PriceOf(each, offer->pack); });
  }
  const engine::Log& log = context.scene.log;
  log.Info(engine::Format("内购用户接入 上次付费天数 = {0} 付费次数累计 = {1}  付费金额累计 = {2} 最大付费金额 = {3}",
                          payer.daysSincePayment, payer.payments, payer.total, payer.largest));
  log.Info(engine::Format("内购用户接入 id = {0} Describe = {1} 最终礼包id = {2}", tier->id, tier->Describe, gear));
  return gear;
}

std::optional<float> InternalPurchaseLayeringServices::PriceOf(int gear, int GearPosition::*pack) const {
  const auto* row = context.tables.Get<GearPosition>(gear);
  const std::optional<Offer> offer = FindOffer(context, row ? row->*pack : 0);
  return offer ? std::optional(offer->gift.Price) : std::nullopt;
}

}  // namespace game
