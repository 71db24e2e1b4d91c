#include "devtools/console/tool_form.h"

#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "engine/system/input.h"
#include "engine/ui/button.h"
#include "frame/settings.h"
#include "levelflow/board_lock.h"
#include "levelflow/eliminate_services.h"

namespace game {
namespace {

// A test scene has no services, and its automatic player goes on.
engine::Hold LockBoard(Context& context) {
  if (context.services.IsServiceExist<EliminateServices>()) return context.Get<BoardLock>().Take();
  deriz::Eliminate& game = context.eliminate;
  if (!game.HasLevel() || game.GetManager().settings.isAutoMatchingModel) return {};
  game.SetInteraction(false);
  return engine::Hold([&game] { game.SetInteraction(true); });
}

}  // namespace

void ToolForm::Create() {
  Keep(Bind<engine::Button>("Close").tapped.On([this] { OnClose(); }));
  // In a test scene nobody else listens to the back key.
  if (!context.settings.scene.empty()) Keep(scene.input.back.On([this] { OnClose(); }));
}

void ToolForm::Display() {
  BaseUIForm::Display();
  if (!boardLock) boardLock = LockBoard(context);
}

void ToolForm::Hiding() {
  BaseUIForm::Hiding();
  boardLock.End();
}

}  // namespace game
