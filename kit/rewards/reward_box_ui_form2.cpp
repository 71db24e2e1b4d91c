#include "kit/rewards/reward_box_ui_form2.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"

namespace game {

void RewardBoxUIForm2::Giftbox(int id, std::string ad, std::function<void()> action) {
  placement = std::move(ad);
  Reveal(OpenBox(), context.Get<GiftConfigureData>().ContentOf(id), std::move(action));
}

void RewardBoxUIForm2::OnOpened() { TrackerExtension::TrackAdShowButton(context, placement); }

}  // namespace game
