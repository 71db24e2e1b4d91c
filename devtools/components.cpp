#include "devtools/components.h"

#include "devtools/console/log_console.h"
#include "devtools/console/log_console_ui_form.h"
#include "devtools/gm/fps.h"
#include "devtools/gm/gm_ui_form.h"
#include "devtools/gm/judge_draw.h"
#include "devtools/harness/eliminate_demo.h"
#include "devtools/harness/level_updater_demo.h"
#include "devtools/harness/preferences_demo.h"
#include "frame/components.h"

namespace game {

void RegisterToolComponents(engine::Assets& assets) {
  RegisterComponents<LogConsole, LogConsoleUIForm, FPS, JudgeDraw, GMUIForm>(assets);
  RegisterComponents<EliminateDemo, PreferencesDemo, DidorEzir::LevelUpdaterDemo>(assets);
}

}  // namespace game
