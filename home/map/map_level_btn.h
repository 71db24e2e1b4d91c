#pragma once

#include <string>

#include "data/level_dict.h"
#include "data/level_kind.h"
#include "frame/lists/slide_list.h"

namespace engine {
class ClipPlayer;
class Image;
}  // namespace engine

namespace game {

// One level on the map, drawn by its kind and by how far the player has come.
class MapLevelBtn : public BaseSliderItem {
 public:
  using BaseSliderItem::BaseSliderItem;
  using BaseSliderItem::Init;
  void Fields(auto& f) {
    f("normal", Normal), f("hard", Hard), f("superHard", SuperHard), f("gold", GoldLevels), f("trophy", Trophy);
    f("locked", NotUnlock), f("lockedHard", NotHard), f("lockedSuperHard", NotSuperHard),
        f("lockedGold", NotGoldLevels);
    f("lockedLine", notUnlockLevelBtnOutLine), f("lockedShadow", notUnlockLevelBtnShadow);
    f("normalLine", normalLevelBtnOutLine), f("normalShadow", normalLevelBtnShadow);
    f("hardLine", hardLevelBtnOutLine), f("hardShadow", hardLevelBtnShadow);
    f("superHardLine", superHardLevelBtnOutLine), f("superHardShadow", superHardLevelBtnShadow);
  }
  void Create() override;

  // A level that the sheet doesn't have hides the button.
  void Init(int level, int mMaxIndex, int mMaxShowCount) override;

  // A level that has just been unlocked keeps its old look until this is called.
  void Open() const;

 private:
  LevelData Progress() const;
  void ShowLevel();
  void ShowChange(const LevelData& before);
  void BtnImage(LevelBtnEnum kind, const LevelData& progress);
  const std::string& PictureOf(LevelBtnEnum kind, bool locked) const;
  void ShowStars(int stars);
  void SetLevelNumColor(LevelBtnEnum kind, LevelBtnType progress);
  void OnTap();

  // Pictures, and those of levels that are still locked.
  std::string Normal, Hard, SuperHard, GoldLevels, Trophy;
  std::string NotUnlock, NotHard, NotSuperHard, NotGoldLevels;
  // Colours of the number.
  engine::Color notUnlockLevelBtnOutLine, normalLevelBtnOutLine, hardLevelBtnOutLine, superHardLevelBtnOutLine;
  engine::Color notUnlockLevelBtnShadow, normalLevelBtnShadow, hardLevelBtnShadow, superHardLevelBtnShadow;

  engine::Ref<engine::Text> LvText, closedText;
  engine::Ref<engine::Image> closed;
  engine::Ref<engine::Object> LvBtn, LvStar, Coin;
  engine::Ref<engine::ClipPlayer> player;
  LevelData shown;
  int lv = 0;
};

}  // namespace game
