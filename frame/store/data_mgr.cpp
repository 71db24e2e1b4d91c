#include "frame/store/data_mgr.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/core/secret.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/hooks.h"
#include "frame/messages/message_center.h"
#include "frame/store/local_dates.h"
#include "frame/store/user_info.h"

namespace game {
namespace {

constexpr std::string_view kCloudArchiveSettings = "CloudArchive/CloudArchiveSettings";

struct CloudArchiveSettings {
  std::vector<std::string> IgnoreFieldList;
  void Fields(auto& f) { f("IgnoreFieldList", IgnoreFieldList); }
};

std::string ForTheLog(std::string_view id) { return id == DataMgr::LocalUserId ? std::string(id) : engine::Masked(id); }

// Repairs the record of the user who owns the local set. The last user to sign in always has a set. If none is found
// under their id, theirs is the local one, and the record is damaged.
void RescueFirstUser(DataMgr& store, const std::string& lastUser) {
  constexpr const char* kKey = ProConst::DATA_FIRST_LOGIN_USER_ID;
  const std::string first = store.GetGlobalObjectData<std::string>(kKey);
  if (lastUser.empty() || lastUser == first || store.GetGlobalPreferences().GetText(kKey).value_or("").empty()) return;
  // Early versions had only the local set.
  const bool isEarly = store.GetGlobalObjectData<std::string>(ProConst::DATA_ARCHIVE_CHECK_VERSION).empty();
  if ((first.empty() || !isEarly) && store.GetPreferences(lastUser).GetAllKeys().empty()) {
    store.SaveGlobalObjectData(kKey, lastUser);
  }
}

// Repairs the record of the last user to sign in. If it can't be read, its text may still contain the id.
void RescueLastUser(DataMgr& store, const engine::Preferences& device) {
  constexpr const char* kKey = ProConst::DATA_LAST_LOGIN_USER;
  const std::string text = store.GetGlobalPreferences().GetText(kKey).value_or("");
  if (text.empty() || store.GetGlobalObjectData<std::optional<UserInfo>>(kKey)) return;
  for (const std::string& key : device.Keys()) {
    const std::string set = key.substr(0, key.find('.'));
    if (key == set + '.' + std::string(Preferences::KEYS) && text.find('"' + set + '"') != text.npos) {
      return store.SaveGlobalObjectData(kKey, UserInfo{set});
    }
  }
}

}  // namespace

DataMgr::DataMgr(engine::Scene& scene, MessageCenter& messages, const Hooks& hooks)
    : scene(scene), device(scene.devices.preferences), messages(messages), hooks(hooks) {}

void DataMgr::Init() {
  LoadIgnoredKeys();
  RescueLastUser(*this, device);
  const std::string lastUser = GetGlobalObjectData<UserInfo>(ProConst::DATA_LAST_LOGIN_USER).Userid;
  RescueFirstUser(*this, lastUser);
  SetUserId(lastUser.empty() ? LocalUserId : lastUser);
  CopyLocalSetIfNeeded(lastUser);
}

void DataMgr::LoadIgnoredKeys() {
  ignoreFieldSet = scene.assets.Settings<CloudArchiveSettings>(kCloudArchiveSettings).IgnoreFieldList;
}

// Early versions saved every account's progress in the local set. So an account that isn't the first, and has no set
// yet, gets a copy of that one, once.
void DataMgr::CopyLocalSetIfNeeded(const std::string& lastUser) {
  const std::string firstUser = FirstLoginUserId();
  const bool checked = !GetGlobalObjectData<std::string>(ProConst::DATA_ARCHIVE_CHECK_VERSION).empty();
  if (checked || firstUser.empty() || firstUser == lastUser || !GetPreferences().GetAllKeys().empty()) {
    scene.log.Info("存档兼容检测完成，不需要拷贝存档");
  } else {
    const std::string copying = "拷贝存档__local__->" + ForTheLog(lastUser);
    scene.log.Info(copying);
    const bool copied = hooks.overrideLocalArchive(GetUserData(LocalUserId));
    scene.log.Info(copying + (copied ? "成功！" : "失败！"));
    if (!copied) return;
  }
  SaveGlobalObjectData(ProConst::DATA_ARCHIVE_CHECK_VERSION, scene.devices.platform.appVersion);
}

void DataMgr::SetUserId(std::string_view id) {
  scene.log.Info(engine::Format("准备设置userid->{0}，现在的userid->{1}", ForTheLog(id), ForTheLog(userId)));
  if (id.empty() || id == userId) return;
  userId = id == FirstLoginUserId() ? LocalUserId : id;
  scene.log.Info("实际设置userid->" + ForTheLog(userId));
}

bool DataMgr::IsLocalUser() { return userId == LocalUserId || userId == FirstLoginUserId(); }

bool DataMgr::IsOpenSetOf(std::string_view id) {
  return !id.empty() && (id == userId || (userId == LocalUserId && id == FirstLoginUserId()));
}

std::string DataMgr::FirstLoginUserId() { return GetGlobalObjectData<std::string>(ProConst::DATA_FIRST_LOGIN_USER_ID); }

Preferences& DataMgr::GetPreferences(std::string_view name) {
  if (name.empty()) name = userId;
  return openSets.try_emplace(std::string(name), device, name).first->second;
}

void DataMgr::SaveAndAnnounce(std::string_view storedKey, SavedObjectData& saved) {
  AddUtcOffset(*saved.value, scene.clock.utcOffset);
  GetPreferences().SetObject(storedKey, saved.value);
  messages.SendMessage(ProConst::MESSAGE_SAVE_OBJECT_DATA, saved);
}

// Logs a damaged value only once: it stays in the set until it is saved again, and may be read in every step.
void DataMgr::KeepDamaged(Preferences& set, std::string_view key, const UnsupportedType& error) {
  const std::string copyKey = std::string(key) + "Damaged";
  const std::string copy = engine::ToJson(set.GetText(key));
  if (set.GetText(copyKey) == copy) return;
  scene.log.Error(error.what());
  set.SetText(copyKey, copy);
}

bool DataMgr::ContainsGlobalKey(std::string_view key) {
  return GetGlobalPreferences().ContainsKey(key) || SimpleDevicePrefs(device, scene.log).HasKey(key);
}

// The old entry stays where it is; from now on the set's own entry counts.
void DataMgr::TakeOverOldValue(Preferences& set, std::string_view key, SimpleDevicePrefs::TypeCheck check) {
  if (set.Name() != LocalUserId) return;
  if (const auto old = SimpleDevicePrefs(device, scene.log).TryGetObjectData(key, check)) set.SetObject(key, *old);
}

bool DataMgr::IsIgnored(std::string_view key) const {
  return std::ranges::find(ignoreFieldSet, key) != ignoreFieldSet.end();
}

UserData DataMgr::GetUserData(std::string_view user) {
  const Preferences& set = GetPreferences(user);
  UserData userData;
  for (const std::string& key : set.GetAllKeys()) {
    try {
      if (!IsIgnored(key)) userData[key] = set.GetObject<engine::JsonValue>(key);
    } catch (const UnsupportedType& error) {
      scene.log.Error(engine::Format("Left out of the export: {0}", error.what()));
    }
  }
  return userData;
}

bool DataMgr::SetUserData(const std::optional<UserData>& userData) {
  if (!userData) {
    scene.log.Error("覆盖得存档未null");
    return false;
  }
  try {
    ReplaceSet(*userData);
  } catch (const std::exception& error) {
    scene.log.Error(std::string("覆盖存档异常，现在回滚进度->") + error.what());
    return false;
  }
  scene.log.Info("新存档已保存");
  return true;
}

void DataMgr::ReplaceSet(const UserData& userData) {
  Preferences& set = GetPreferences();
  engine::Preferences::Transaction transaction(device);
  set.RemoveAll(/*except=*/ignoreFieldSet);
  for (const auto& [key, value] : userData) {
    if (!Preferences::IsUsableKey(key)) {
      scene.log.Warning(engine::Format("The imported key \"{0}\" cannot be stored and is skipped", key));
    } else if (!IsIgnored(key)) {
      scene.log.Info(engine::Format("覆盖：[{0}]", key));
      set.SetObject(key, value);
    }
  }
  transaction.Commit();
}

void DataMgr::DeleteUserData(std::string_view user) {
  GetPreferences(user.empty() || user == FirstLoginUserId() ? LocalUserId : user).RemoveAll();
}

void DataMgr::DeleteAll() {
  engine::Preferences::Transaction transaction(device);
  for (auto& [name, set] : openSets) set.RemoveAll();
  transaction.Commit();
}

}  // namespace game
