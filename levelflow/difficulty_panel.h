#pragma once

#include "data/level_kind.h"
#include "engine/core/math.h"
#include "frame/forms/base_item.h"

namespace engine {
class Image;
}

namespace game {

// Gives the template "levelflow/Window" the look of a kind of level: panel, awning, title and emblem.
class DifficultyPanel : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;
  void Disabled() override { Reduction(); }

  // A kind that isn't playable changes nothing. The larger panel of a super-hard level lasts until its form closes.
  void SetDifficultyPopup(LevelBtnEnum btnEnum);
  // The words of `titleID`, a blank and the number.
  void SetTitle(int titleID, int lv);

 private:
  void Reduction();
  void WriteTitle();

  engine::Ref<engine::Object> head;
  engine::Ref<engine::Image> awning;
  engine::Ref<engine::Text> title;
  engine::Vec2 templateSize;
  int titleText = 0, titleNumber = 0;
};

// The ids of the titles' texts.
inline constexpr int kLevelTitle = 101;
inline constexpr int kCompetitionTitle = 2811;

}  // namespace game
