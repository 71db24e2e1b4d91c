#include "home/components.h"

#include "frame/components.h"
#include "home/cion_column.h"
#include "home/guide/guide_item_circle.h"
#include "home/guide/guide_item_rectangle.h"
#include "home/guide/guide_window.h"
#include "home/pager/main_ui_scroll_rect_inside_ctrl.h"
#include "home/pager/scroll_rect_base.h"
#include "home/pager/slider_control.h"

namespace game {

void RegisterHomeComponents(engine::Assets& assets) {
  RegisterComponents<ScrollRectBase, MainUIScrollRectInsideCtrl, SliderControl>(assets);
  RegisterComponents<CionColumn, LevelCionColumn, MainCionColumn>(assets);
  RegisterComponents<GuideWindow, GuideItemCircle, GuideItemRectangle, GuideItemPopup, ArrowParent>(assets);
}

}  // namespace game
