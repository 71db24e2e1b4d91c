#include "devtools/gm/gm_services.h"

#include "devtools/gm/test_tools.h"
#include "engine/core/scene.h"
#include "frame/run_notes.h"
#include "frame/settings.h"
#include "frame/test_mode_in_editor.h"

namespace game {

void GMServices::OnSettingsPressed(SettingsPress press) {
  switch (press) {
    case SettingsPress::Sound:
      return Sound();
    case SettingsPress::Music:
      return Music();
    case SettingsPress::Head:
      return Head();
    case SettingsPress::HeadClose:
      HeadClose();
      return IsOpen();
  }
}

void GMServices::IsOpen() {
  const std::vector<std::string>& GMOpen = context.settings.unlockSequence;
  if (GMOpen.empty() || list != GMOpen) return;
  context.scene.log.Info("开启测试模式");
  context.notes.IsDebugMode = true;
  context.Get<TestModeInEditor>().testModeInEditor = true;
  ShowTestTools(context);
}

void GMServices::Record(const char* token, const char* line) {
  list.emplace_back(token);
  context.scene.log.Info(line);
}

}  // namespace game
