#pragma once

#include <algorithm>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/system/preferences.h"
#include "frame/store/preferences.h"
#include "frame/store/simple_device_prefs.h"
#include "frame/store/user_data.h"

namespace engine {
class Scene;
}

namespace game {

class MessageCenter;
struct Hooks;

// What MESSAGE_SAVE_OBJECT_DATA carries. For a date the value is its tick count.
struct SavedObjectData {
  std::string key;
  engine::JsonValue value;
};

// The save store: one set of values for each player, and a global one for the device. A value is anything that
// engine/core/record.h can write. A save is on disk when it returns.
class DataMgr {
 public:
  // The set of a player who has not signed in. The first account that ever signs in on a device keeps it.
  static constexpr std::string_view LocalUserId = "__local__";

  DataMgr(engine::Scene& scene, MessageCenter& messages, const Hooks& hooks);

  // Opens the set of the user who signed in last.
  void Init();

  void SetUserId(std::string_view id);
  const std::string& GetUserId() const { return userId; }
  bool IsLocalUser();
  // Whether the open set is that of this user of the backend.
  bool IsOpenSetOf(std::string_view id);

  // Reads a value of the current user unless another is named. A value that isn't a `T`, as in an imported save, is
  // logged and reads as the default; a copy of it is kept under key + "Damaged".
  template <class T>
  T GetObjectData(std::string_view key, T defaultValue = {}, std::string_view user = {}) {
    Preferences& set = GetPreferences(user);
    if constexpr (std::is_base_of_v<engine::DateTime, T>) {
      if (const std::string ticks = TicksKey(key); set.ContainsKey(ticks)) {
        defaultValue.ticks = std::clamp<int64_t>(Read(set, ticks, defaultValue.ticks), 0, engine::kLastTick);
        return defaultValue;
      }
    }
    if (!set.ContainsKey(key)) TakeOverOldValue(set, key, [](const std::string& text) { engine::FromJson<T>(text); });
    return Read(set, key, std::move(defaultValue));
  }

  // Announces the save on the bus. A date by itself is stored only as its tick count, under key + "Ticks".
  template <class T>
  void SaveObjectData(std::string_view key, const T& value) {
    SavedObjectData saved{std::string(key), {}};
    if constexpr (std::is_base_of_v<engine::DateTime, T>) {
      engine::WriteJson(*saved.value, value.ticks);
      SaveAndAnnounce(TicksKey(key), saved);
    } else {
      engine::WriteJson(*saved.value, value);
      SaveAndAnnounce(key, saved);
    }
  }

  // For values that came from the server: stored as they are, and not announced.
  void SaveObjectData(std::string_view key, const engine::JsonValue& value) { GetPreferences().SetObject(key, value); }

  bool ContainsKey(std::string_view key) { return GetPreferences().ContainsKey(key); }

  template <class T>
  T GetGlobalObjectData(std::string_view key, T defaultValue = {}) {
    return Read(GetGlobalPreferences(), key, std::move(defaultValue));
  }
  template <class T>
  void SaveGlobalObjectData(std::string_view key, const T& value) {
    GetGlobalPreferences().SetObject(key, value);
  }
  bool ContainsGlobalKey(std::string_view key);

  // Joins all saves until its `Commit()` into one: a reward and its "claimed" mark reach the disk together or not at
  // all. Never keep it across a wait.
  engine::Preferences::Transaction Transaction() { return engine::Preferences::Transaction(device); }

  // Returns the user's set without the keys that belong to this device alone.
  UserData GetUserData(std::string_view user);
  UserData GetCurrentUserData() { return GetUserData(userId); }
  // Replaces the current user's set, except for the keys that belong to this device. If it returns false, nothing has
  // changed.
  bool SetUserData(const std::optional<UserData>& userData);
  void DeleteUserData(std::string_view user);
  // Deletes only the sets that were opened in this run.
  void DeleteAll();

  // The current user's set unless another is named.
  Preferences& GetPreferences(std::string_view name = {});
  Preferences& GetGlobalPreferences() { return GetPreferences(Preferences::GLOBAL_NAME); }

 private:
  static std::string TicksKey(std::string_view key) { return std::string(key) + "Ticks"; }

  template <class T>
  T Read(Preferences& set, std::string_view key, T defaultValue) {
    try {
      return set.GetObject(key, defaultValue);
    } catch (const UnsupportedType& error) {
      KeepDamaged(set, key, error);
      return defaultValue;
    }
  }

  void KeepDamaged(Preferences& set, std::string_view key, const UnsupportedType& error);
  void LoadIgnoredKeys();
  void CopyLocalSetIfNeeded(const std::string& lastUser);
  std::string FirstLoginUserId();
  bool IsIgnored(std::string_view key) const;
  void ReplaceSet(const UserData& userData);
  void SaveAndAnnounce(std::string_view storedKey, SavedObjectData& saved);
  void TakeOverOldValue(Preferences& set, std::string_view key, SimpleDevicePrefs::TypeCheck check);

  engine::Scene& scene;
  engine::Preferences& device;
  MessageCenter& messages;
  const Hooks& hooks;
  std::string userId{LocalUserId};
  std::vector<std::string> ignoreFieldSet;
  std::map<std::string, Preferences, std::less<>> openSets;
};

// One value of the current user under a fixed key. It keeps no copy, so it follows a change of user.
template <class T>
class SavedValue {
 public:
  SavedValue(DataMgr& store, std::string_view key) : store(store), key(key) {}

  T Get() const { return store.GetObjectData<T>(key); }
  void Set(const T& value) { store.SaveObjectData(key, value); }
  void Add(const T& amount) { Set(Get() + amount); }

 private:
  DataMgr& store;
  std::string key;
};

}  // namespace game
