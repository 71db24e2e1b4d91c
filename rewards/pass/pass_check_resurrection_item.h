#pragma once

#include <functional>

#include "frame/forms/base_item.h"
#include "rewards/pass/pass_check_services.h"

namespace game {

// The page of the continue form that sells the season pass. The pass is not open yet, so no form shows it.
class PassCheckResurrectionItem : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;

  void Init(int movesGranted, std::function<void()> onPurchased) {
    step = movesGranted;
    action = std::move(onPurchased);
    object.SetActive(context.Get<PassCheckServices>().IsVipShow());
  }

  int step = 0;
  std::function<void()> action;  // continues the level, once the pass is bought
};

}  // namespace game
