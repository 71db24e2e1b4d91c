#include "engine/content/component_kind.h"

#include <algorithm>

namespace engine {

bool ComponentSettings::Read(std::string_view name, const std::function<void(const Json&)>& read) {
  const auto setting = std::ranges::find(given, name, &Given::name);
  if (setting == given.end()) return false;
  setting->used = true;
  const std::string& text = setting->text;
  try {
    const bool isJson = text.starts_with('[') || text.starts_with("{\"");
    read(*(isJson ? JsonValue::Parse(text) : JsonValue::FromText(text)));
    return true;
  } catch (const JsonError& error) {
    problems.push_back(Format("{0}: {1}: {2}", setting->location.Text(), name, error.what()));
    return false;
  }
}

}  // namespace engine
