#include "levelflow/continues/level_resurrecl_services.h"

#include <algorithm>
#include <span>

#include "analytics/game_track_data.h"
#include "data/all_level_data.h"
#include "data/game_data.h"
#include "engine/core/format.h"
#include "engine/core/letter_case.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/constants/topics.h"
#include "frame/native/sdk_utils.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "payment/ads/advertising_services.h"
#include "payment/store/purchase_detail.h"

namespace game {
namespace {

constexpr std::string_view kFirstRegions[] = {"US", "GB", "FR", "DE", "CA", "IT", "AU", "JP", "KR"};
constexpr std::string_view kThirdRegions[] = {"EG", "MX", "PL", "SA", "RU", "TR", "ID",
                                              "ZA", "TH", "MY", "PH", "BR", "IN"};

// What the rows below may ask about the player. Nothing is looked up before a row needs it.
struct Player {
  bool Paid() const { return context.Get<GameTrackData>().PayAmount.Get() > 0; }
  bool LikelyToPay() const { return context.Get<AdvertisingServices>().IsCampaignPayUser() || In(kFirstRegions); }
  int Coins() const { return context.inventory.GetData(GameDataEnum::CION); }
  int Newest() const { return context.Get<AllLevelData>().CurrentMaxLevel(); }
  bool In(std::span<const std::string_view> regions) const {
    const std::string geo = context.Get<SdkUtils>().GetGeo();
    return std::ranges::any_of(regions,
                               [&](std::string_view region) { return engine::EqualIgnoringCase(region, geo); });
  }

  Context& context;
};

struct Allowance {
  std::string_view name;
  bool (*fits)(Player);
  int dailyLimit, levelLimit;
};

constexpr int kNoLimit = LevelResurreclData::kNoLimit;

// The first row that fits counts.
constexpr Allowance kOnIos[] = {
    {"payer", [](Player p) { return p.Paid(); }, 0, 0},
    {"likely payer, early", [](Player p) { return p.LikelyToPay() && p.Newest() <= 150; }, 1, 1},
    {"likely payer", [](Player p) { return p.LikelyToPay(); }, 2, 1},
    {"third region", [](Player p) { return p.In(kThirdRegions); }, kNoLimit, 3},
    {"beginner", [](Player p) { return p.Newest() <= 54; }, 3, 1},
    {"early", [](Player p) { return p.Newest() <= 149; }, 5, 1},
    {"advanced", [](Player) { return true; }, kNoLimit, 1},
};
constexpr Allowance kElsewhere[] = {
    {"payer", [](Player p) { return p.Paid(); }, 1, 1},
    {"third region, rich", [](Player p) { return p.In(kThirdRegions) && p.Coins() > 4000; }, 0, 0},
    {"third region", [](Player p) { return p.In(kThirdRegions); }, 20, 3},
    {"rich", [](Player p) { return p.Coins() > 2200; }, 0, 0},
    {"early", [](Player p) { return p.Newest() <= 200; }, 1, 1},
    {"advanced", [](Player) { return true; }, 10, 3},
};

std::span<const Allowance> AllowancesOn(engine::PlatformKind platform) {
  if (platform == engine::PlatformKind::IOS) return kOnIos;
  return kElsewhere;
}

}  // namespace

void LevelResurreclServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_PAG, [this](const PurchaseDetail&) { Modify(); });
  subscriptions.Add(ProConst::MESSAGE_UPDATE_ENTER_GAME, this, &LevelResurreclServices::OnEnterGame);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &LevelResurreclServices::Read);
  Read();
}

void LevelResurreclServices::Modify() {
  const std::span<const Allowance> rows = AllowancesOn(context.scene.devices.platform.kind);
  const Allowance& row = *std::ranges::find_if(rows, [&](const Allowance& each) { return each.fits({context}); });
  data.dailyLimit = row.dailyLimit;
  data.levelLimit = row.levelLimit;
  Log(row.name);
  Save();
}

bool LevelResurreclServices::IsAD() {
  context.scene.log.Info(engine::Format("复活广告 此天{0}次 此关{1}次", data.dayNum, data.levelNum));
  return (data.dailyLimit == kNoLimit || data.dayNum < data.dailyLimit) && data.levelNum < data.levelLimit;
}

void LevelResurreclServices::AddAD() {
  ++data.dayNum;
  ++data.levelNum;
  data.dateTime = context.time.GetDateTime();
  Save();
}

void LevelResurreclServices::GiveBack() {
  data.dayNum = std::max(data.dayNum - std::exchange(data.levelNum, 0), 0);
  Save();
}

void LevelResurreclServices::OnEnterGame(bool /*newest*/) {
  data.levelNum = 0;
  Modify();
}

void LevelResurreclServices::Read() {
  data = context.store.GetObjectData<LevelResurreclData>(ProConst::DATA_Level_Resurrecl);
  Modify();
  if (data.dateTime < context.time.Today()) ResetDay();
}

void LevelResurreclServices::ResetDay() {
  data.dayNum = data.levelNum = 0;
  data.dateTime = context.time.GetDateTime();
  Save();
}

void LevelResurreclServices::Save() { context.store.SaveObjectData(ProConst::DATA_Level_Resurrecl, data); }

void LevelResurreclServices::Log(std::string_view text) const {
  context.scene.log.Info(
      engine::Format("video continues, {0}: {1} a day, {2} a level", text, data.dailyLimit, data.levelLimit));
}

}  // namespace game
