#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/core/json.h"

namespace engine {
class Log;
class Preferences;
}  // namespace engine

namespace game {

// What the first versions saved: JSON under bare keys of the device's store, for the one player they knew. It is only
// ever read. The versions after them kept a file for each key, but no such saves exist, so none are looked for.
class SimpleDevicePrefs {
 public:
  // Throws `JsonError` if the text is not of the type that its reader wants.
  using TypeCheck = void (*)(const std::string& text);

  SimpleDevicePrefs(const engine::Preferences& device, const engine::Log& log) : device(device), log(log) {}

  bool HasKey(std::string_view key) const;
  // None if there is no value, or one that fails the check, which is logged.
  std::optional<engine::JsonValue> TryGetObjectData(std::string_view key, TypeCheck check) const;

 private:
  const engine::Preferences& device;
  const engine::Log& log;
};

}  // namespace game
