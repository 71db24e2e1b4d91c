#include "home/covers_home.h"

#include "engine/ui/canvas.h"
#include "frame/context.h"
#include "frame/forms/base_ui_form.h"
#include "frame/forms/ui_mgr.h"
#include "frame/pro_const.h"

namespace game {

void CoversHome::Enabled() {
  const BaseUIForm* home = ContextOf(object).ui.GetLoadedUIForm(ProConst::MAIN_UI_FROMS);
  covered = home ? home->object.Get<engine::Group>() : nullptr;
  if (covered) covered->alpha = 0;
}

void CoversHome::Disabled() {
  if (covered) covered->alpha = 1;
}

}  // namespace game
