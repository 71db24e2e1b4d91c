#include "frame/store/simple_device_prefs.h"

#include "engine/core/log.h"
#include "engine/system/preferences.h"

namespace game {

bool SimpleDevicePrefs::HasKey(std::string_view key) const { return device.Has(key); }

std::optional<engine::JsonValue> SimpleDevicePrefs::TryGetObjectData(std::string_view key, TypeCheck check) const {
  const std::string text = device.Get(key).value_or("");
  if (text.empty()) return std::nullopt;
  try {
    check(text);
    return engine::JsonValue::Parse(text);
  } catch (const engine::JsonError& error) {
    log.Error(std::string("旧存档模块存在该值发生异常->") + error.what());
    return std::nullopt;
  }
}

}  // namespace game
