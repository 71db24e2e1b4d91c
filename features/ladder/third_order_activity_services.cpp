#include "features/ladder/third_order_activity_services.h"

#include <algorithm>

#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "data/gift_configure_data.h"
#include "engine/core/format.h"
#include "features/ladder/names.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

ThirdOrderActivityStageEnum StageAfter(int wins) {
  return static_cast<ThirdOrderActivityStageEnum>(std::clamp(wins, 0, ThirdOrderActivityServices::kStages));
}

}  // namespace

void ThirdOrderActivityServices::Init() {
  record = context.store.GetObjectData<ThirdOrderActivityData>(ProConst::THIRD_ORDER_ACTIVITY);
  lastShown = record.Stage = StageAfter(static_cast<int>(record.Stage));
  atStake.reset();
}

bool ThirdOrderActivityServices::OpenStart() const {
  return record.Start != 1 &&
         context.tables.Tunable("ThirdOrderActivityStart").Consume < context.Get<AllLevelData>().CurrentMaxLevel();
}

void ThirdOrderActivityServices::SetOpenActivity() {
  record = {.Start = 1};
  Save();
}

GiftContent ThirdOrderActivityServices::GiftOf(ThirdOrderActivityStageEnum stage) const {
  if (stage == ThirdOrderActivityStageEnum::NoStage) return {};
  const int giftId = context.tables.Tunable(engine::Format("ThirdOrderActivityReward{0}", stage)).Reward;
  return context.Get<GiftConfigureData>().ContentOf(giftId);
}

std::vector<GameDataEnum> ThirdOrderActivityServices::GetReward() const {
  std::vector<GameDataEnum> props;
  for (const auto& [id, item] : GiftOf(record.Stage)) props.insert(props.end(), std::max(item.num, 0), item.typeID);
  return props;
}

void ThirdOrderActivityServices::Fail() {
  if (!IsStart()) return;
  atStake = std::exchange(record, {.Start = record.Start});
  Save();
}

void ThirdOrderActivityServices::Secure() {
  if (!IsStart() || !atStake) return;
  record = *atStake;
  Save();
}

void ThirdOrderActivityServices::Victory(bool newLevel) {
  if (!IsStart() || !atStake) return;
  record = *std::exchange(atStake, std::nullopt);
  if (newLevel) lastShown = std::exchange(record.Stage, StageAfter(++record.VictoryNum));
  Save();
}

void ThirdOrderActivityServices::Save() { context.store.SaveObjectData(ProConst::THIRD_ORDER_ACTIVITY, record); }

}  // namespace game
