#include "features/mystery_box/mystery_box_services.h"

#include "data/all_level_data.h"
#include "data/claim.h"
#include "data/eliminate_data.h"
#include "data/excel_mgr.h"
#include "data/start_level.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "features/mystery_box/names.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/topics.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/pop_ups/event_steps.h"
#include "payment/ads/advertising_services.h"

namespace game {

void MysteryBoxServices::Init() {
  victories = context.messages.AddMsgListener(ProConst::MESSAGE_UPDATE_VICTORY, this, &MysteryBoxServices::OnVictory);
  days = context.messages.AddMsgListener(ProConst::MESSAGE_DAY_CHANGED, [this] { InitData(); });
  InitData();
}

void MysteryBoxServices::InitData() {
  data = context.store.GetObjectData<MysteryBoxServicesData>(ProConst::MYSTERY_BOX_SERVICES_DATA);
  if (data.dateTime >= context.time.Today()) return;
  data = {.dateTime = context.time.GetDateTime()};
  OneLogin = 0;  // A phone may keep the game running for weeks.
  Save();
}

void MysteryBoxServices::OnVictory(const EliminateData& win) {
  if (IsUnlocked() && win.ClearanceNewLevel && win.Type == LevelBtnEnum::Hard) Popup = true;
}

bool MysteryBoxServices::IsUnlocked() const { return HasReached(context, "MysteryBoxStart"); }

bool MysteryBoxServices::IsOpen() {
  if (context.scene.devices.platform.kind == engine::PlatformKind::IOS) return false;
  if (!context.Get<AdvertisingServices>().HasVideo(ProConst::AD_PAGE_MYSTERYREWARDS)) return false;
  const bool hasMovedOn = OpenLevel == 0 || context.Get<AllLevelData>().CurrentMaxLevel() > OpenLevel + 1;
  return data.num < context.tables.Tunable("MysteryBoxNum").Consume && IsUnlocked() && hasMovedOn && Popup &&
         OneLogin == 0;
}

void MysteryBoxServices::SetPopup(bool pd) {
  Popup = pd;
  if (!pd) OneLogin = 1;
}

void MysteryBoxServices::ReceiveReward(std::function<void()> action) {
  OpneLevel(context.Get<AllLevelData>().CurrentMaxLevel());
  const int gift = context.tables.Tunable(engine::Format(kRewardRow, Random())).Reward;
  const GiftContent items = Claim(context, gift, {"MysteryBoxServices"}, [this] { AddNum(); });
  ShowClaimed(context, items, std::move(action));
}

void MysteryBoxServices::AddNum() {
  ++data.num;
  Save();
}

void MysteryBoxServices::Save() { context.store.SaveObjectData(ProConst::MYSTERY_BOX_SERVICES_DATA, data); }

}  // namespace game
