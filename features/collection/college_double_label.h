#pragma once

#include "data/level_kind.h"
#include "frame/forms/base_item.h"

namespace game {

// Shows before the newest level how many times over the collect event will count its pieces, if more than once.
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
