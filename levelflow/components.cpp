#include "levelflow/components.h"

#include "frame/components.h"
#include "levelflow/collection_target.h"
#include "levelflow/continues/level_resurrecl_scroll_view.h"
#include "levelflow/continues/level_resurrecl_show.h"
#include "levelflow/continues/level_resurrecl_ui_form.h"
#include "levelflow/continues/resurrection_activity_item.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/entry/level_arrow_ui_form.h"
#include "levelflow/entry/level_front_prop.h"
#include "levelflow/entry/level_front_ui_form.h"
#include "levelflow/entry/level_loaging_ui_form.h"
#include "levelflow/entry/level_restart_ui_form.h"
#include "levelflow/give_up/level_quit_ui_form.h"
#include "levelflow/give_up/level_resurrecl_collect_tips.h"
#include "levelflow/lives/life_column.h"
#include "levelflow/lives/lost_life.h"
#include "levelflow/lives/more_lives_ui_form.h"
#include "levelflow/lives/unlimited_more_lives_ui_form.h"
#include "levelflow/win/level_coin_win_ui_form.h"
#include "levelflow/win/level_win_ui_form.h"

namespace game {

void RegisterLevelFlowComponents(engine::Assets& assets) {
  RegisterComponents<DifficultyPanel, CollectionTarget, TargetRow, LevelFrontProp, PropSlots>(assets);
  RegisterComponents<LevelFrontUIForm, LevelLoagingUIForm, LevelArrowUIForm>(assets);
  RegisterComponents<LevelWinUIForm, LevelCoinWinUIForm>(assets);
  RegisterComponents<LifeColumn, MoreLivesUIForm, UnlimitedMoreLivesUIForm>(assets);
  RegisterComponents<LevelResurreclUIForm, LevelResurreclShow, LevelResurreclScrollView, LevelResurreclNavigation,
                     LevelResurreclNavigationBtn, ResurrectionActivityItem>(assets);
  RegisterComponents<LevelQuitUIForm, LevelResurreclCollectTips, LostLife, LevelRestartUIForm>(assets);
}

}  // namespace game
