#pragma once

#include <functional>

#include "frame/forms/base_item.h"

namespace game {

// The balloon race's row below the pre-level form. Hidden, as the race is not open yet.
class HotAirBalloonLevelFrontItem : public BaseItem {
 public:
  using BaseItem::BaseItem;

  using BaseItem::Init;
  // `action` closes the form.
  void Init(std::function<void()> /*action*/) { object.SetActive(false); }
};

}  // namespace game
