#pragma once

#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/record.h"

namespace engine {
class Preferences;
}

namespace game {

// Thrown if a stored text isn't of the type that its reader asked for, or if a value can't be stored.
struct UnsupportedType : std::runtime_error {
  UnsupportedType(std::string_view key, std::string_view cause);
};

// A named set of JSON values in the device's store. A value is stored under "<set>.<key>", and "<set>._KEYS_" lists the
// keys in the order of their first writing. Later versions of the game and the cloud archive rely on this layout.
//
// A write is on disk when it returns. The set caches nothing, so it stays right when a transaction is undone.
class Preferences {
 public:
  static constexpr std::string_view GLOBAL_NAME = "_GLOBAL_";
  static constexpr std::string_view KEYS = "_KEYS_";

  // An empty name means the global set.
  Preferences(engine::Preferences& device, std::string_view name);

  // Whether the list of keys can hold this one.
  static bool IsUsableKey(std::string_view key);

  const std::string& Name() const { return name; }

  // What is missing or null reads as `defaultValue`. Throws `UnsupportedType`.
  template <class T>
  T GetObject(std::string_view key, T defaultValue = {}) const {
    T value{};
    return Read(key, [&](const engine::Json& stored) { engine::ReadJson(stored, value); }) ? value : defaultValue;
  }

  // Throws `UnsupportedType` for a key that is not usable.
  template <class T>
  void SetObject(std::string_view key, const T& value) {
    SetText(key, engine::ToJson(value));
  }

  // The entry as it is stored. Null is stored as the empty text.
  std::optional<std::string> GetText(std::string_view key) const;
  void SetText(std::string_view key, std::string_view json);
  bool ContainsKey(std::string_view key) const;
  std::vector<std::string> GetAllKeys() const;
  void Remove(std::string_view key);
  void RemoveAll(const std::vector<std::string>& except = {});

 private:
  bool Read(std::string_view key, const std::function<void(const engine::Json&)>& take) const;
  std::string Key(std::string_view key) const;
  void SaveKeys(const std::vector<std::string>& keys);

  engine::Preferences& device;
  std::string name;
};

}  // namespace game
