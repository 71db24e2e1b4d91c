#include "features/calendar/daily_bonus_ui_form.h"

#include "analytics/level_report.h"
#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "engine/motion/sequence.h"
#include "engine/ui/image.h"
#include "engine/ui/rect.h"
#include "engine/ui/text.h"
#include "features/calendar/daily_bonus_services.h"
#include "frame/animation/play_effect.h"
#include "frame/constants/ad_placements.h"
#include "frame/constants/analytics_names.h"
#include "frame/forms/ui_mgr.h"
#include "frame/language/lauguage.h"
#include "frame/sound_mgr.h"
#include "frame/time/end_timer.h"
#include "frame/time/time_mgr.h"
#include "kit/rewards/counters.h"
#include "kit/rewards/reward_ui_form2.h"

namespace game {
namespace {

using engine::Object;
using engine::Routine;
using engine::Seconds;

constexpr int kTitleText = 10600, kDayText = 10601;
constexpr float kClaimDelay = 0.1f, kCheerDelay = 0.5f;
constexpr int kCoinCopies = 5;
constexpr float kCopyGap = 0.2f, kCopyTime = 0.3f, kCopyScale = 0.5f, kTicksShown = 1;

}  // namespace

void DailyBonusItem::Init(int id) {
  const GiftContent gift = context.Get<GiftConfigureData>().ContentOf(id);
  cells.clear();
  for (auto item = gift.begin(); DailyBonusRewardItem * cell : object.All<DailyBonusRewardItem>()) {
    cell->object.SetActive(item != gift.end());
    cell->object.Need("_Hook").SetActive(false);
    if (item == gift.end()) continue;
    cell->item = (item++)->second;
    cell->ShowReward(cell->item);
    cells.emplace_back(cell);
  }
}

void DailyBonusItem::SetShow(bool wrapped) {
  Bind("_Candy").SetActive(wrapped);
  object.Need<engine::ClipPlayer>().Play(wrapped ? "an_qiandaoWait" : "an_qiandaoOpen");
  if (!wrapped) Hook();
}

Routine DailyBonusItem::OpenAnimation() {
  context.sound.PlayAudioEffect("daily_reward", kCheerDelay);
  co_await PlayEffect(object.Need<engine::ClipPlayer>(), "an_qiandao");
}

void DailyBonusItem::Hook() {
  for (const auto& cell : cells) cell->object.Need("_Hook").SetActive(true);
}

void DailyBonusUIForm::Create() {
  for (DailyBonusItem* day : object.All<DailyBonusItem>()) {
    DayLise.emplace_back(day);
    day->object.Need<Lauguage>("Label/Day").SetLauguageID(kDayText, DayLise.size());
  }
}

void DailyBonusUIForm::Hiding() {
  EventForm::Hiding();
  claim.End();
  midnight.End();
}

void DailyBonusUIForm::Init() {
  Track(ProConst::SIGN_IN_POPOVER);
  OpenUIFormTime = context.time.GetDateTime();
  const auto& calendar = context.Get<DailyBonusServices>();
  const DailyBonusData week = calendar.WeekOf(OpenUIFormTime);
  for (int slot = 0; slot < kDailyBonusDays; ++slot) {
    DayLise.at(slot)->Init(calendar.GiftOf(week, slot));
    DayLise[slot]->SetShow(!week.receive[slot]);
  }
  claim = context.time.HoldTimer(context.time.SetTimeout(kClaimDelay, [this] { ReceiveRaward(); }));
  Countdown();
}

void DailyBonusUIForm::Countdown() {
  TimeMgr& time = context.time;
  const double left = SecondsUntil(time, time.NextDay());
  midnight = time.HoldTimer(time.SetCountdown(left, &Bind<engine::Text>("_text"), CountdownEnum::UpperLimitMinute, {}));
}

void DailyBonusUIForm::ReceiveRaward() {
  auto& calendar = context.Get<DailyBonusServices>();
  const std::optional<int> slot = calendar.ReceiveRaward(OpenUIFormTime);
  if (!slot) return CloseUIForm();
  Track(ProConst::SIGN_IN_SUCCESS);
  Run(HandOut(*slot, calendar.GiftOf(calendar.WeekOf(OpenUIFormTime), *slot)));
}

Routine DailyBonusUIForm::HandOut(int slot, int giftId) {
  co_await DayLise[slot]->OpenAnimation();
  auto* form = context.ui.ShowUIForms<RewardUIForm2>();
  if (form == nullptr) co_return CloseUIForm();
  const bool first = context.Get<DailyBonusServices>().IsFirstOnIos();
  const auto goOn = [&context = context, first, next = HandOver()] {
    if (first) context.Get<DailyBonusServices>().MarkFirstShown();
    if (next) next();
  };
  form->Init(giftId, goOn, first ? "" : ProConst::AD_PAGE_LOGINDOUBLE);
  form->SetTitle(kTitleText);
}

void DailyBonusUIForm::FlyTarget(int slot) {
  claim.End();
  StopRoutines();
  Run(FlyAndLeave(slot));
}

Routine DailyBonusUIForm::FlyAndLeave(int slot) {
  const Counters counters = Counters::Find(scene);
  DailyBonusItem& day = *DayLise.at(slot);
  int mostCopies = 1;
  for (const auto& cell : day.Cells()) {
    const int copies = cell->item.typeID == GameDataEnum::CION ? kCoinCopies : 1;
    mostCopies = std::max(mostCopies, copies);
    Object* counter = counters.For(cell->item.typeID);
    for (int copy = 1; counter && copy <= copies; ++copy) FlyCopy(*cell, *counter, kCopyGap * static_cast<float>(copy));
  }
  co_await Seconds(kCopyGap * static_cast<float>(mostCopies) + kCopyTime);
  day.Hook();
  co_await Seconds(kTicksShown);
  CloseUIForm();
}

void DailyBonusUIForm::FlyCopy(const DailyBonusRewardItem& cell, Object& counter, float delay) {
  Object& copy = object.Add("Copy");
  auto& picture = copy.Add<engine::Image>();
  picture.SetPicture(cell.item.Reward);
  picture.SetNativeSize();
  copy.SetScale(kCopyScale);
  copy.SetPosition(engine::PointIn(object, cell.object));
  engine::Sequence(copy)
      .Wait(delay)
      .Move(copy, engine::PointIn(object, counter), kCopyTime, engine::Ease::Linear)
      .Then([this, &copy, kind = cell.item.typeID] {
        context.inventory.UpdatMessage(kind);
        copy.Destroy();
      })
      .Go();
}

void DailyBonusUIForm::Track(const char* event) const { LevelReport(context).NewestLevel().Coins().Send(event); }

}  // namespace game
