#pragma once

#include "data/level_kind.h"
#include "frame/forms/base_item.h"

namespace game {

// Tells before the newest level how many times the collect event will count its pieces, if that is more than once.
class CollegeDoubleLabel : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Create() override;

  void Init(int lv, LevelBtnEnum levelBtnEnum);

 private:
  void Explain();

  int multiple = 1;
};

}  // namespace game
