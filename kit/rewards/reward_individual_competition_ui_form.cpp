#include "kit/rewards/reward_individual_competition_ui_form.h"

#include "data/gift_configure_data.h"
#include "engine/motion/skeleton.h"

namespace game {

void RewardIndividualCompetitionUIForm::Giftbox(int id, std::string_view skin, std::function<void()> action) {
  Box().Restart();
  Box().SetSkin(skin);
  Reveal(OpenBox(), context.Get<GiftConfigureData>().ContentOf(id), std::move(action));
}

}  // namespace game
