/*
 * Hands the component types of the reward side to RegisterComponents, against the one `assets`
 * that the caller passes in. The types travel as template arguments, so each has to be declared by
 * a header included here, and a misspelt name stops the build. A class that is merely forgotten
 * gives no such error, since including its header does not register it. Each type stands in one
 * group, and the function keeps no state of its own.
 */
#include "rewards/components.h"

#include "frame/components.h"
#include "rewards/chests/chest_entrance.h"
#include "rewards/collect/collect_bar.h"
#include "rewards/collect/collect_reward_ui_form.h"
#include "rewards/collect/collect_ui_form.h"
#include "rewards/collect/college_double_label.h"
#include "rewards/collect/main_collect.h"
#include "rewards/common/item_cell.h"
#include "rewards/common/pass_check_icon_ani.h"
#include "rewards/forms/general_reward_item.h"
#include "rewards/forms/item_show.h"
#include "rewards/forms/older_reward_forms.h"
#include "rewards/forms/preview_ui_form.h"
#include "rewards/forms/reward_animation_ui_form.h"
#include "rewards/forms/reward_animation_ui_form2.h"
#include "rewards/forms/reward_box_ui_form2.h"
#include "rewards/forms/reward_chest_ui_form2.h"
#include "rewards/forms/reward_ui_form2.h"
#include "rewards/ladder/level_front_third_order_activity.h"
#include "rewards/ladder/third_order_activity_ui_form.h"
#include "rewards/pass/pass_check_entrance.h"
#include "rewards/pass/pass_check_offers.h"
#include "rewards/pass/pass_check_pop_ups.h"
#include "rewards/pass/pass_check_rows.h"
#include "rewards/pass/pass_check_ui_form.h"
#include "rewards/signin/daily_bonus_reward_animation_ui_form.h"
#include "rewards/signin/daily_bonus_ui_form.h"
#include "rewards/winstreak/win_streak_entrance.h"
#include "rewards/winstreak/win_streak_fail_tips.h"
#include "rewards/winstreak/win_streak_main_ui_form.h"
#include "rewards/winstreak/win_streak_progress_bar.h"
#include "rewards/winstreak/win_streak_rows.h"
#include "rewards/winstreak/win_streak_start_ui_form.h"

namespace game {

void RegisterRewardComponents(engine::Assets& assets) {
  RegisterComponents<RewardUIForm2, RewardAnimationUIForm2, ItemShow, RewardItemData, GeneralRewardItem>(assets);
  RegisterComponents<ItemCell, CollectRewardItem, PassCheckIconAni>(assets);
  RegisterComponents<PreviewUIForm, PreviewTextUIForm, RewardChestUIForm2, RewardBoxUIForm2>(assets);
  // RewardUIForm and RewardUIForm2 are separate types despite their names, as are the chest and
  // animation pairs, so both sides need an entry.
  RegisterComponents<RewardUIForm, RewardChestUIForm, RewardOptimizationUIForm, RewardAnimationUIForm>(assets);

  RegisterComponents<DailyBonusUIForm, DailyBonusItem, DailyBonusRewardItem, DailyBonusRewardAnimationUIForm>(assets);
  RegisterComponents<StarChestEntrance, LevelChestEntrance>(assets);
  RegisterComponents<LevelFrontThirdOrderActivity, ThirdOrderActivityUIForm>(assets);

  // WinStreakProgressBar and WinStreakFailTips switch their object off in Init, but are registered
  // like the others.
  RegisterComponents<WinStreakEntrance, WinStreakStartUIForm, WinStreakProgressBar, WinStreakFailTips>(assets);
  RegisterComponents<WinStreakMainUIForm, WinStreakAvatar, WinStreakFishSpine>(assets);
  RegisterComponents<WinStreakItem, WinStreakUpItem, WinStreakGiftBox>(assets);

  RegisterComponents<PassCheckEntrance, PassCheckUIForm, PassCheckTitle, PassCheckBox, PassCheckBounsBank>(assets);
  RegisterComponents<PassCheckStartUIForm, PassCheckEndUIForm, PassCheckPurchaseUIForm, PassCheckCandyPassUIForm>(
      assets);
  // PassCheckLivesItem hides its object in Init, while PassCheckResurrectionItem follows
  // IsVipShow, which is false unless a subclass overrides it.
  RegisterComponents<PassCheckShopItem, PassCheckLivesItem, PassCheckResurrectionItem>(assets);

  // CollegeDoubleLabel hides its object in the Init overload that takes a level and a button kind.
  // CollectRewardItem is in an earlier group, next to ItemCell.
  RegisterComponents<MainCollect, CollectBar, CollegeDoubleLabel, CollectRewardUIForm>(assets);
  RegisterComponents<CollectUIForm, CollectItem, CollectIntroduceUIForm>(assets);
}

}  // namespace game
