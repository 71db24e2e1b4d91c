#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The win streak that a loss would break. Hidden, as the streak is not open yet.
class WinStreakFailTips : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override { object.SetActive(false); }
};

}  // namespace game
