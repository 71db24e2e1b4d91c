#include "data/abcd_tag_services.h"

#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/text/version.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

constexpr float kSecondsUntilReport = 10;

}  // namespace

std::span<const std::string_view> EnumNames(ABCDTagEnum) {
  static constexpr std::string_view kNames[] = {"None", "A", "B", "C", "D", "End"};
  return kNames;
}

void ABCDTagServices::ReadTag() {
  DataABCDTag = context.store.GetObjectData<ABCDTagEnum>(ProConst::Data_ABCD_TAG);
  if (DataABCDTag == ABCDTagEnum::None) {
    engine::Random random(context.scene.seed);
    SetTagEnum(
        static_cast<ABCDTagEnum>(random.Whole(static_cast<int>(ABCDTagEnum::A), static_cast<int>(ABCDTagEnum::End))));
  }
}

void ABCDTagServices::Init() {
  ReadTag();
  context.time.SetTimeout(kSecondsUntilReport,
                          [this] { context.hooks.trackUserCategory(engine::EnumName(DataABCDTag)); });
  newAndOldUser = NewAndOldUser();
}

void ABCDTagServices::SetTagEnum(ABCDTagEnum tag) {
  DataABCDTag = tag;
  context.store.SaveObjectData(ProConst::Data_ABCD_TAG, tag);
}

NewAndOldUserEnum ABCDTagServices::NewAndOldUser() const {
  const std::string recorded = context.store.GetObjectData<std::string>(ProConst::RECORD_VERSION, "0.1");
  const bool isNew = VersionNumbers(context.scene.devices.platform.appVersion) >= VersionNumbers(recorded);
  return isNew ? NewAndOldUserEnum::New : NewAndOldUserEnum::Old;
}

}  // namespace game
