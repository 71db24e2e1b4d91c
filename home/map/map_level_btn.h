#pragma once

#include <string>
#include <vector>

#include "data/level_dict.h"
#include "data/level_kind.h"
#include "frame/lists/slide_list.h"

namespace game {

// One level on the map, drawn by its kind and by how far the player has come.
class MapLevelBtn : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Fields(auto& f) {
    f("open", openArt), f("locked", lockedArt), f("trophy", Trophy);
    f("lockedLine", notUnlockLevelBtnOutLine), f("normalLine", normalLevelBtnOutLine);
    f("hardLine", hardLevelBtnOutLine), f("superHardLine", superHardLevelBtnOutLine);
  }
  void Create() override;

  // A level that the sheet doesn't have hides the button.
  void Init(int level, int mMaxIndex, int mMaxShowCount) override;

 private:
  LevelData Progress() const;
  void ShowLevel();
  void BtnImage(LevelBtnEnum kind, const LevelData& progress);
  void ShowStars(int stars);
  void SetLevelNumColor(LevelBtnEnum kind, LevelBtnType progress);
  void OnTap();

  std::vector<std::string> openArt, lockedArt;  // for normal, hard, super-hard and gold levels
  std::string Trophy;
  // The number's outline and the shadow beneath it.
  engine::Color notUnlockLevelBtnOutLine, normalLevelBtnOutLine, hardLevelBtnOutLine, superHardLevelBtnOutLine;

  engine::Ref<engine::Text> LvText;
  engine::Ref<engine::Object> LvBtn, LvStar, Coin;
  int lv = 0;
};

}  // namespace game
