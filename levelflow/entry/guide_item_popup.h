#pragma once

#include "data/game_data.h"
#include "data/sheets/common.h"
#include "kit/guide/guide_item.h"

namespace game {

// Presents a prop, and ends when the player has closed its description.
class GuideItemPopup : public GuideItem {
 public:
  using GuideItem::GuideItem;
  void Fields(auto& f) { f("prop", gameDataEnum); }

  void EnableGuideStep(Action action, const Guide::Sheet1& sheet) override;

 private:
  GameDataEnum gameDataEnum = GameDataEnum::NORMAL;
};

}  // namespace game
