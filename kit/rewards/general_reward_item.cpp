#include "kit/rewards/general_reward_item.h"

#include "data/item_amounts.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"

namespace game {

void GeneralRewardItem::Create() {
  image = Bind<engine::Image>("image");
  text = Bind<engine::Text>("text");
  limitless = Bind("limitless");
  limitlessText = Bind<engine::Text>("limitlessText");
}

void GeneralRewardItem::Init(std::string_view sprite, int num, GameDataEnum gameDataEnum) {
  ShowIcon(sprite);
  Unit::CollegeItemUnit(*text, *limitless, *limitlessText, gameDataEnum, num, Banner());
}

void GeneralRewardItem::Init2(std::string_view sprite, int num, GameDataEnum gameDataEnum) {
  ShowIcon(sprite);
  Unit::RacingItemUnit(*text, *limitless, *limitlessText, gameDataEnum, num, Banner());
}

void GeneralRewardItem::ShowIcon(std::string_view sprite) {
  image->SetPicture(sprite);
  image->SetNativeSize();
}

std::vector<engine::Object*> GeneralRewardItem::Banner() const {
  std::vector<engine::Object*> banner;
  for (const std::string& name : bannerNames) banner.push_back(&Bind(name));
  return banner;
}

}  // namespace game
