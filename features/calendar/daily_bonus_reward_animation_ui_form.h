#pragma once

#include <functional>
#include <span>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"

namespace game {

class ItemCell;

// Lines up granted items and flies them to their counters. The calendar uses the shared reward form instead.
class DailyBonusRewardAnimationUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  // After two seconds the form closes and runs `action`, wherever the items are.
  void Init(std::span<const GiftItemType> giftItemTypeLise, std::function<void()> action);

 private:
  void Animation(ItemCell& cell, GameDataEnum kind, engine::Object& target);

  engine::Hold end;
};

}  // namespace game
