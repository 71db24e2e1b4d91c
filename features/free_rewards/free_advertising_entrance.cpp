#include "features/free_rewards/free_advertising_entrance.h"

#include "features/free_rewards/free_advertising_services.h"
#include "features/free_rewards/free_advertising_ui_form.h"
#include "frame/forms/show_form.h"

namespace game {

void FreeAdvertisingEntrance::Refresh() {
  const auto& rewards = context.Get<FreeAdvertisingServices>();
  const bool shown = rewards.GetFreeAdvertisingEnum() == FreeAdvertisingEnum::Start &&
                     rewards.GetRewardNum() < FreeAdvertisingServices::kRewardsADay;
  SetShown(shown);
  if (shown) countdown->Until(rewards.EndOfDay());
}

void FreeAdvertisingEntrance::OnEntrance() { ShowForm<FreeAdvertisingUIForm>(context); }

}  // namespace game
