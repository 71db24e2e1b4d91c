#include "rewards/components.h"

#include "frame/components.h"
#include "rewards/forms/general_reward_item.h"
#include "rewards/forms/item_show.h"
#include "rewards/forms/preview_ui_form.h"
#include "rewards/forms/reward_animation_ui_form2.h"
#include "rewards/forms/reward_box_ui_form2.h"
#include "rewards/forms/reward_chest_ui_form2.h"
#include "rewards/forms/reward_ui_form2.h"
#include "rewards/shared/item_cell.h"
#include "rewards/shared/pass_check_icon_ani.h"

namespace game {

void RegisterRewardComponents(engine::Assets& assets) {
  RegisterComponents<RewardUIForm2, RewardAnimationUIForm2, ItemShow, RewardItemData, GeneralRewardItem>(assets);
  RegisterComponents<ItemCell, CollectRewardItem, PassCheckIconAni>(assets);
  RegisterComponents<PreviewUIForm, PreviewTextUIForm, RewardChestUIForm2, RewardBoxUIForm2>(assets);
}

}  // namespace game
