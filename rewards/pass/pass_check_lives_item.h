#pragma once

#include "frame/forms/base_item.h"

namespace game {

// Advertises the season pass below the lives forms. Hidden, as the pass is not open yet.
class PassCheckLivesItem : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override { object.SetActive(false); }
};

}  // namespace game
