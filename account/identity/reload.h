#pragma once

#include "frame/constants/asset_names.h"
#include "frame/context.h"
#include "frame/forms/ui_mgr.h"
#include "frame/hooks.h"

namespace game {

// Restarts the game in place on the save that is open now, from the loading form.
inline void Reload(Context& context) {
  context.hooks.afresh();
  context.ui.ShowUIForms(ProConst::LEVEL_LOAGING_UI_FROMS);
}

}  // namespace game
