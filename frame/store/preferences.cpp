#include "frame/store/preferences.h"

#include <algorithm>

#include "engine/system/preferences.h"

namespace game {

UnsupportedType::UnsupportedType(std::string_view key, std::string_view cause)
    : runtime_error(engine::Format("unsupported type under \"{0}\": {1}", key, cause)) {}

Preferences::Preferences(engine::Preferences& device, std::string_view name)
    : device(device), name(name.empty() ? GLOBAL_NAME : name) {}

bool Preferences::IsUsableKey(std::string_view key) {
  return !key.empty() && key != KEYS && key.find(',') == std::string_view::npos;
}

std::optional<std::string> Preferences::GetText(std::string_view key) const { return device.Get(Key(key)); }

bool Preferences::ContainsKey(std::string_view key) const { return device.Has(Key(key)); }

std::vector<std::string> Preferences::GetAllKeys() const {
  const std::string list = GetText(KEYS).value_or("");
  std::vector<std::string> keys;
  for (const std::string_view key : engine::Split(list, ',')) {
    if (!key.empty()) keys.emplace_back(key);
  }
  return keys;
}

void Preferences::Remove(std::string_view key) {
  engine::Preferences::Transaction transaction(device);
  device.Delete(Key(key));
  std::vector<std::string> keys = GetAllKeys();
  if (std::erase(keys, key) > 0) SaveKeys(keys);
  transaction.Commit();
}

void Preferences::RemoveAll(const std::vector<std::string>& except) {
  engine::Preferences::Transaction transaction(device);
  std::vector<std::string> kept;
  for (const std::string& key : GetAllKeys()) {
    if (std::ranges::find(except, key) == except.end()) {
      device.Delete(Key(key));
    } else {
      kept.push_back(key);
    }
  }
  SaveKeys(kept);
  transaction.Commit();
}

bool Preferences::Read(std::string_view key, const std::function<void(const engine::Json&)>& take) const {
  const std::string text = GetText(key).value_or("");
  if (text.empty()) return false;
  try {
    take(*engine::JsonValue::Parse(text));
    return true;
  } catch (const engine::JsonError& error) {
    throw UnsupportedType(key, error.what());
  }
}

void Preferences::SetText(std::string_view key, std::string_view json) {
  if (!IsUsableKey(key)) throw UnsupportedType(key, "the list of keys cannot hold this key");
  engine::Preferences::Transaction transaction(device);
  device.Set(Key(key), json == "null" ? "" : json);
  if (std::vector<std::string> keys = GetAllKeys(); std::ranges::find(keys, key) == keys.end()) {
    keys.emplace_back(key);
    SaveKeys(keys);
  }
  transaction.Commit();
}

std::string Preferences::Key(std::string_view key) const { return (name + '.').append(key); }

void Preferences::SaveKeys(const std::vector<std::string>& keys) {
  if (keys.empty()) {
    device.Delete(Key(KEYS));
  } else {
    device.Set(Key(KEYS), engine::Join(keys, ","));
  }
}

}  // namespace game
