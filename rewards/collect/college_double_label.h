#pragma once

#include "data/level_kind.h"
#include "frame/forms/base_item.h"

namespace game {

// Tells before a level how many times the collect event counts its pieces. Hidden, as the event is not open yet.
class CollegeDoubleLabel : public BaseItem {
 public:
  using BaseItem::BaseItem;

  using BaseItem::Init;
  void Init(int /*lv*/, LevelBtnEnum /*levelBtnEnum*/) { object.SetActive(false); }
};

}  // namespace game
