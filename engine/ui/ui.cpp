#include "engine/ui/ui.h"

#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace engine {
namespace {

constexpr std::string_view kDefaultStyle = "default";

struct StyleSettings {
  void Fields(auto& f) { f("styles", styles); }

  OrderedMap<std::string, TextStyle> styles;
};

}  // namespace

const TextStyle& Ui::Style(std::string_view name) {
  if (styles.empty()) {
    for (const auto& [listed, style] : scene.assets.Settings<StyleSettings>("text_styles").styles)
      styles[listed] = style;
    styles.try_emplace(std::string(kDefaultStyle));
  }
  if (const auto found = styles.find(name); found != styles.end()) return found->second;
  if (!name.empty()) scene.log.WarningOnce(Format("settings/text_styles.json has no style {0}", name));
  return styles.find(kDefaultStyle)->second;
}

}  // namespace engine
