#pragma once

#include "frame/forms/base_item.h"

namespace game {

// Shows the streak that a loss would break, and the next stops on its path. Hidden while there is nothing to lose.
class WinStreakFailTips : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Init() override;
};

}  // namespace game
