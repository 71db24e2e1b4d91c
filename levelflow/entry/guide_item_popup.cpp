#include "levelflow/entry/guide_item_popup.h"

#include "data/sheets/common.h"
#include "frame/forms/ui_mgr.h"
#include "levelflow/entry/level_arrow_ui_form.h"

namespace game {

void GuideItemPopup::EnableGuideStep(Action action, const Guide::Sheet1& sheet) {
  auto* description = context.ui.ShowUIForms<LevelArrowUIForm>();
  if (description == nullptr) return action();
  description->Init(gameDataEnum, sheet.Gift, std::move(action));
}

}  // namespace game
