#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/game_data.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

// One item of a pack on sale. Timed items wear a badge in place of their amount.
class GeneralRewardItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("banner", bannerNames); }
  void Create() override;

  void Init(std::string_view sprite, int num, GameDataEnum gameDataEnum);
  // Leaves coins without their banner.
  void Init2(std::string_view sprite, int num, GameDataEnum gameDataEnum);

 private:
  void ShowIcon(std::string_view sprite);
  std::vector<engine::Object*> Banner() const;

  engine::Ref<engine::Image> image;
  engine::Ref<engine::Text> text, limitlessText;
  engine::Ref<engine::Object> limitless;
  std::vector<std::string> bannerNames;
};

}  // namespace game
