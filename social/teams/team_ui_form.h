#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The team page of the home form. Teams are not open yet, so it has nothing to refresh.
class TeamUIForm : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // Each time the home form is shown.
  virtual void Display() {}
};

}  // namespace game
