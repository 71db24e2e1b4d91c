#include "devtools/harness/test_scenes.h"

#include <stdexcept>

#include "engine/core/format.h"
#include "frame/forms/ui_mgr.h"
#include "frame/settings.h"

namespace game {
namespace {

// Each with its form.
constexpr std::pair<std::string_view, std::string_view> kScenes[] = {
    {"match", "EliminateDemo"},
    {"preferences", "PreferencesDemo"},
    {"crash", "CrashDemo"},
    {"level-update", "LevelUpdaterDemo"},
};

}  // namespace

void ShowTestScene(Context& context) {
  std::vector<std::string_view> names;
  for (const auto& [name, form] : kScenes) {
    if (name == context.settings.scene) return static_cast<void>(context.ui.ShowUIForms(form));
    names.push_back(name);
  }
  throw std::runtime_error(
      engine::Format("there is no scene {0}, only {1}", context.settings.scene, engine::Join(names, ", ")));
}

}  // namespace game
