#include "features/gift_bag/gift_bag_services.h"

#include <algorithm>
#include <limits>

#include "engine/core/scene.h"
#include "features/gift_bag/gift_bag_forms.h"
#include "features/gift_bag/gift_bag_packs.h"
#include "features/gift_bag/names.h"
#include "features/gift_bag/pack_windows.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "kit/pop_ups/pop_up_services.h"

namespace game {

void GiftBagServices::Init() {
  subscriptions.Add(ProConst::MESSAGE_UPDATE_VICTORY, this, &GiftBagServices::CountLevel);
  subscriptions.Add(ProConst::MESSAGE_UPDATE_FAIL, this, &GiftBagServices::CountLevel);
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &GiftBagServices::Read);
  record = {.ConvertWorldTime = true, .EndDateTime = context.time.GetUtcDateTime()};
  Read();
}

void GiftBagServices::Read() {
  record = context.store.GetObjectData(ProConst::DATA_SPECIAL_GIFT_BAG, record);
  if (!record.ConvertWorldTime) {
    record.EndDateTime = engine::AddSeconds(record.EndDateTime, -context.scene.clock.utcOffset);
    record.ConvertWorldTime = true;
    Save();
  }
  if (IsOpen() != SpecialGiftBagActivityStatus::None) Timer();
}

void GiftBagServices::Save() { context.store.SaveObjectData(ProConst::DATA_SPECIAL_GIFT_BAG, record); }

void GiftBagServices::CountLevel() {
  ++record.num;
  Save();
}

void GiftBagServices::Timer() {
  timer.At(record.EndDateTime, [this] { End(); });
}

int GiftBagServices::GetTime() const {
  return static_cast<int>(
      std::min<double>(SecondsUntil(context.time, record.EndDateTime), std::numeric_limits<int>::max()));
}

std::optional<int> GiftBagServices::GetWeeksSinceInitialDate(engine::UtcTime currentDate) const {
  const std::optional<int> origin = GiftBagSetting(context, "SpecialGiftBagTime");
  return origin ? std::optional(WeekNumber(TimeMgr::ConvertUtcTime(*origin), currentDate)) : std::nullopt;
}

bool GiftBagServices::IsOpenGiftBag() {
  const GiftBagPack* const byPriority[] = {&context.Get<ChristmasGiftPackage>(), &context.Get<ThreeInOneGiftPack>(),
                                           &context.Get<SpecialGiftBagServices>()};
  const auto* due =
      std::ranges::find_if(byPriority, [this](const GiftBagPack* pack) { return pack->NewIsOpen(record); });
  chosen = due == std::end(byPriority) ? nullptr : *due;
  return chosen != nullptr;
}

void GiftBagServices::OpenGiftBag() {
  if (chosen) chosen->NewOpen(record);
  ShowPack();
}

void GiftBagServices::OnOpened() {
  Save();
  Timer();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_SPECIAL_GIFT_BAG_ENTRANCE);
}

bool GiftBagServices::IsPopUp() const {
  if (IsOpen() != SpecialGiftBagActivityStatus::Open) return false;
  const std::optional<int> levels = GiftBagSetting(context, "SpecialGiftBagWinAndFailNum");
  return (levels && record.num >= *levels) || TimeMgr::IsNextDay(context.time.GetDateTime(), {record.DailyPopup});
}

void GiftBagServices::OnPopUp() {
  record.num = 0;
  record.DailyPopup = context.time.GetDateTime().ticks;
  Save();
}

void GiftBagServices::ShowPack() {
  const bool onSale = IsOpen() == SpecialGiftBagActivityStatus::Open && GetTime() > 0;
  if (!onSale || !GiftBagForm::Show(context, record.skin)) context.Get<PopUpServices>().NextPopUp();
}

void GiftBagServices::Purchase() {
  if (record.skin == SpecialGiftBagSkinEnum::ChristmasGiftPackage) {
    record.SpecialGiftPackageEndTimeDic[record.skin] = record.EndDateTime;
  }
  End();
}

void GiftBagServices::End() {
  record.specialGiftBagActivityStatus = SpecialGiftBagActivityStatus::None;
  Save();
  context.messages.SendMessage(ProConst::MESSAGE_UPDATE_SPECIAL_GIFT_BAG_ENTRANCE);
}

}  // namespace game
