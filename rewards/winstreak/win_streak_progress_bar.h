#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The win streak's track on the win form. Hidden, as the streak is not open yet.
class WinStreakProgressBar : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override { object.SetActive(false); }
};

}  // namespace game
