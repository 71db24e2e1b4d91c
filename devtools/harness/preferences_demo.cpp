#include "devtools/harness/preferences_demo.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/shortcuts.h"
#include "engine/ui/text.h"
#include "frame/store/data_mgr.h"

namespace game {
namespace {

constexpr std::string_view kKey = "object";

}  // namespace

void PreferencesDemo::Start() {
  Keep(engine::OnShortcuts(scene, [this](const engine::Input& keys) {
    if (keys.KeyPressed("s")) Save(names.at(0));
    if (keys.KeyPressed("l")) Load();
    if (keys.KeyPressed("space")) Say("saved: the set writes through to the disk");
  }));
}

Preferences& PreferencesDemo::OpenSet() const { return context.store.GetPreferences(names.at(0)); }

void PreferencesDemo::Save(const std::string& name) const {
  const std::string date = scene.clock.Local().ToIso();
  OpenSet().SetObject(kKey, InfoA{name, date.substr(date.find('T') + 1, std::string_view("hh:mm:ss").size())});
  Say("stored");
}

void PreferencesDemo::Load() const {
  const auto info = OpenSet().GetObject<std::optional<InfoA>>(kKey);
  Say(info ? engine::Format("name:{0}, add:{1}", info->name, info->add) : "没有object存档");
}

void PreferencesDemo::Say(std::string_view text) const {
  scene.log.Info(text);
  Bind<engine::Text>("Status").SetText(text);
}

}  // namespace game
