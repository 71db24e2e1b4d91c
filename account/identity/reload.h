#pragma once

#include "frame/context.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"
#include "home/loading/loaging_ui_form.h"

namespace game {

// Restarts the game in place on the save that is open now, from the loading form.
inline void Reload(Context& context) {
  context.hooks.afresh();
  context.ui.ShowUIForms<LoagingUIForm>();
}

}  // namespace game
