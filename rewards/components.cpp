#include "rewards/components.h"

#include "frame/components.h"
#include "rewards/general_reward_item.h"
#include "rewards/item_show.h"
#include "rewards/reward_animation_ui_form2.h"
#include "rewards/reward_ui_form2.h"

namespace game {

void RegisterRewardComponents(engine::Assets& assets) {
  RegisterComponents<RewardUIForm2, RewardAnimationUIForm2, ItemShow, RewardItemData, GeneralRewardItem>(assets);
}

}  // namespace game
