#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The streak on the win form, where it counts up by the level just won.
class WinStreakProgressBar : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Start() override;

  void Init() override;

 private:
  engine::Handle counting;
};

}  // namespace game
