#include "levelflow/components.h"

#include "events/hot_air_balloon_level_front_item.h"
#include "frame/components.h"
#include "levelflow/collection_target.h"
#include "levelflow/difficulty_panel.h"
#include "levelflow/level_arrow_ui_form.h"
#include "levelflow/level_coin_win_ui_form.h"
#include "levelflow/level_front_prop.h"
#include "levelflow/level_front_ui_form.h"
#include "levelflow/level_loaging_ui_form.h"
#include "levelflow/level_win_ui_form.h"
#include "rewards/college_double_label.h"
#include "rewards/level_front_third_order_activity.h"
#include "rewards/win_streak_progress_bar.h"

namespace game {

void RegisterLevelFlowComponents(engine::Assets& assets) {
  RegisterComponents<DifficultyPanel, CollectionTarget, TargetRow, LevelFrontProp, PropSlots>(assets);
  RegisterComponents<LevelFrontUIForm, LevelLoagingUIForm, LevelArrowUIForm>(assets);
  RegisterComponents<LevelWinUIForm, LevelCoinWinUIForm>(assets);
  // What events show inside these forms.
  RegisterComponents<CollegeDoubleLabel, LevelFrontThirdOrderActivity, HotAirBalloonLevelFrontItem,
                     WinStreakProgressBar>(assets);
}

}  // namespace game
