#include "account/identity/user_data_update_services.h"

#include <algorithm>

#include "account/identity/server_service.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"

namespace game {
namespace {

constexpr double kUpdateInterval = 3;

// clang-format off
constexpr std::string_view kNeedUpdateKeys[] = {
    "GameDataLife", "GameDataGold",
    "DataLevelFront1", "DataLevelFront2", "DataLevelFront3",
    "DataLevelFrontUnlimited1", "DataLevelFrontUnlimited2", "DataLevelFrontUnlimited3",
    "DataLevelHammer", "DataLevelHoriz", "DataLevelVert", "DataLevelDice",
    "DataRemoveAds", "DataCollectDouble", "Data_Pass_Check", "Data_Vip",
};
// clang-format on

}  // namespace

void UserDataUpdateServices::Init() {
  ++starts;
  updateing = false;
  userDataDict.clear();
  listening = context.messages.AddMsgListener(ProConst::MESSAGE_SAVE_OBJECT_DATA, this,
                                              &UserDataUpdateServices::OnSaveObjectDataMessage);
  timer = context.time.HoldTimer(context.time.SetInterval(
      kUpdateInterval, [this](int) { OnUpdate(); }, -1));
}

void UserDataUpdateServices::OnSaveObjectDataMessage(const SavedObjectData& args) {
  if (std::ranges::count(kNeedUpdateKeys, args.key) > 0) userDataDict[args.key] = args.value;
}

void UserDataUpdateServices::OnUpdate() {
  if (userDataDict.empty() || updateing) return;
  updateing = true;
  const UserData sent = std::exchange(userDataDict, {});
  const auto done = [this, sent, start = starts](bool saved) {
    if (start != starts) return;
    updateing = false;
    if (saved) return;
    for (const auto& [key, value] : sent) {
      if (!userDataDict.Contains(key)) userDataDict[key] = value;
    }
  };
  context.Get<ServerService>().UserSaveData(sent, /*isUserData=*/true, /*SaveObjectData=*/false, done);
}

}  // namespace game
