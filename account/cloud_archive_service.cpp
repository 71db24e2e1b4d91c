#include "account/cloud_archive_service.h"

#include "data/data_mgr.h"
#include "engine/core/scene.h"
#include "frame/constants/storage_keys.h"

namespace game {
namespace {

constexpr int kOverrided = 1;

}  // namespace

bool CloudArchiveService::OverrideLocalArchive(Context& context, const UserData& userData) {
  DataMgr& store = context.store;
  context.scene.log.Info("覆盖本地存档");
  auto transaction = store.Transaction();
  if (!store.SetUserData(userData)) return false;
  auto states =
      store.GetGlobalObjectData<engine::OrderedMap<std::string, int>>(ProConst::DATA_GLOBAL_VERIFIED_USER_DICT);
  states[store.GetUserId()] = kOverrided;
  store.SaveGlobalObjectData(ProConst::DATA_GLOBAL_VERIFIED_USER_DICT, states);
  transaction.Commit();
  return true;
}

}  // namespace game
