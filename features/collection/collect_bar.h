#pragma once

#include "frame/forms/base_item.h"

namespace game {

// The piece, a stage's bar and its gift; the template is "rewards/collect/Bar".
class CollectBar : public BaseItem {
 public:
  using BaseItem::BaseItem;

  // Shows the current stage.
  void Init() override;
  void Show(int count, int target);
  void ShowCount(int count, int target);
  void SetFill(float share);
  // Returns whether it shows a single item, rather than the chest.
  bool ShowReward(int giftId);
};

}  // namespace game
