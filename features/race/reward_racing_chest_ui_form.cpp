#include "features/race/reward_racing_chest_ui_form.h"

#include "analytics/tracker_extension.h"
#include "data/gift_configure_data.h"
#include "engine/motion/skeleton.h"

namespace game {

constexpr const char* kSkins[] = {"Gold", "silver", "copper"};

void RewardRacingChestUIForm::Giftbox(RewardRacingChestEnum kind, int id, std::string ad,
                                      std::function<void()> action) {
  Giftbox(kind, GiftData{.Content = context.Get<GiftConfigureData>().ContentOf(id)}, std::move(ad), std::move(action));
}

void RewardRacingChestUIForm::Giftbox(RewardRacingChestEnum kind, const GiftData& giftData, std::string ad,
                                      std::function<void()> action) {
  placement = std::move(ad);
  if (const auto skin = static_cast<size_t>(kind); skin < std::size(kSkins)) Box().SetSkin(kSkins[skin]);
  Reveal(DropChest("down", "open"), giftData.Content, std::move(action));
}

void RewardRacingChestUIForm::OnOpened() { TrackerExtension::TrackAdShowButton(context, placement); }

}  // namespace game
