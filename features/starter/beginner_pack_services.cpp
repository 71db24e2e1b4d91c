#include "features/starter/beginner_pack_services.h"

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "features/starter/names.h"
#include "frame/messages/message_center.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

using enum BeginnerPackEnum;

constexpr std::pair<int, bool BeginnerPackDate::*> kLevelPopUps[] = {{25, &BeginnerPackDate::Popup1},
                                                                     {32, &BeginnerPackDate::Popup2}};

}  // namespace

void BeginnerPackServices::Init() {
  PopUp = 0;
  const Common::Sheet1 start = context.tables.Tunable("BeginnerPackStart");
  startLevel = start.Consume;
  BeginnerPackShop = FindOffer(context, start.Reward);
  openSeconds = context.tables.Tunable("BeginnerPackContinuedTime").Consume;
  coolingSeconds = context.tables.Tunable("BeginnerPackCoolingTime").Consume;
  subscriptions.Add(ProConst::MESSAGE_DAY_CHANGED, this, &BeginnerPackServices::Read);
  Read();
}

void BeginnerPackServices::Read() {
  record = context.store.GetObjectData<BeginnerPackDate>(ProConst::BEGINNER_PACK_SERVICES_DATE);
  OpenStage();
  CoolingStage();
}

void BeginnerPackServices::OpenStage() {
  WhenStageEnds(Open, openSeconds, [this](engine::LocalTime end) {
    Enter(Cooling, end);
    CoolingStage();
    context.messages.SendMessage(ProConst::BEGINNER_PACK_ENTRANCE);
  });
}

void BeginnerPackServices::CoolingStage() {
  WhenStageEnds(Cooling, coolingSeconds, [this](engine::LocalTime end) { Enter(None, end); });
}

void BeginnerPackServices::WhenStageEnds(BeginnerPackEnum stage, int seconds,
                                         std::function<void(engine::LocalTime)> then) {
  if (record.beginnerPackEnum != stage) return;
  const engine::LocalTime end = engine::AddSeconds(record.dateTime, seconds);
  if (HasPassed(context.time, end)) return then(end);
  timer.At(end, [this, stage, end, then = std::move(then)] {
    if (record.beginnerPackEnum == stage) then(end);
  });
}

void BeginnerPackServices::Enter(BeginnerPackEnum stage, engine::LocalTime since) {
  record.beginnerPackEnum = stage;
  record.dateTime = since;
  Save();
}

void BeginnerPackServices::Save() { context.store.SaveObjectData(ProConst::BEGINNER_PACK_SERVICES_DATE, record); }

bool BeginnerPackServices::IsShop() const {
  return record.beginnerPackEnum != Bought && context.Get<AllLevelData>().CurrentMaxLevel() >= startLevel;
}

bool BeginnerPackServices::IsOpen() {
  if (!BeginnerPackShop || !IsShop()) return false;
  if (context.scene.devices.platform.kind != engine::PlatformKind::Android && TakeLevelPopUp()) return true;
  return record.beginnerPackEnum != Cooling && PopUp == 0;
}

// If the pack is cooling down when a level of `kLevelPopUps` is reached, that pop-up is lost.
bool BeginnerPackServices::TakeLevelPopUp() {
  for (const auto& [level, taken] : kLevelPopUps) {
    if (context.Get<AllLevelData>().CurrentMaxLevel() < level || record.*taken) continue;
    record.*taken = true;
    Save();
    if (record.beginnerPackEnum != Cooling) return true;
  }
  return false;
}

void BeginnerPackServices::OpenActivity() {
  ++PopUp;
  if (record.beginnerPackEnum != None) return;
  Enter(Open, context.time.GetDateTime());
  context.messages.SendMessage(ProConst::BEGINNER_PACK_ENTRANCE);
  OpenStage();
}

void BeginnerPackServices::OnPurchaseCompleted() {
  Enter(Bought, record.dateTime);
  context.messages.SendMessage(ProConst::BEGINNER_PACK_ENTRANCE);
}

double BeginnerPackServices::GetSurplusTime() const {
  if (record.beginnerPackEnum != Open) return 0;
  return SecondsUntil(context.time, engine::AddSeconds(record.dateTime, openSeconds));
}

}  // namespace game
