#include "home/components.h"

#include "frame/components.h"
#include "home/cion_column.h"
#include "home/comment_ui_form.h"
#include "home/covers_home.h"
#include "home/guide/guide_item_circle.h"
#include "home/guide/guide_item_rectangle.h"
#include "home/guide/guide_window.h"
#include "home/loading/loaging_ui_form.h"
#include "home/main_ui_form.h"
#include "home/map/competition_panel.h"
#include "home/map/logon_ui_form.h"
#include "home/map/map_avatar_btn.h"
#include "home/map/map_head_up.h"
#include "home/map/map_item.h"
#include "home/map/map_level_btn.h"
#include "home/navigation/navigation.h"
#include "home/pager/main_ui_scroll_rect_inside_ctrl.h"
#include "home/pager/scroll_rect_base.h"
#include "home/pager/slider_control.h"
#include "home/settings/language_ui_form.h"
#include "home/settings/settings_ui_form.h"

namespace game {

void RegisterHomeComponents(engine::Assets& assets) {
  RegisterComponents<CoversHome, LoagingUIForm, MainUIForm, Navigation, NavigationBtn, CommentUIForm>(assets);
  RegisterComponents<ScrollRectBase, MainUIScrollRectInsideCtrl, SliderControl>(assets);
  RegisterComponents<LogonUIForm, MapSliderItem, MapItem, MapLevelBtn, MapAvatarBtn>(assets);
  RegisterComponents<MapHeadUp, ColumnScale, CompetitionPanel>(assets);
  RegisterComponents<CionColumn, LevelCionColumn, MainCionColumn>(assets);
  RegisterComponents<SettingsUIForm, LanguageUIForm, LanguageBtn>(assets);
  RegisterComponents<GuideWindow, GuideItemCircle, GuideItemRectangle, GuideItemPopup, ArrowParent>(assets);
}

}  // namespace game
