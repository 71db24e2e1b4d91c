#pragma once

#include <functional>

#include "frame/forms/base_item.h"

namespace game {

// Warns that giving up costs the crown multiplier. The competition is not open yet, so no form shows it.
class DoublingIndividualQuit : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // `endAction` runs once the player has seen the multiplier go.
  void Fail(const std::function<void()>& endAction) { endAction(); }
};

}  // namespace game
