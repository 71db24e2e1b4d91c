#pragma once

#include "frame/forms/base_item.h"
#include "rewards/ladder/third_order_activity_services.h"

namespace game {

// The win ladder before a level, in the place of the goals. The ladder is not open yet, so no form shows it.
class LevelFrontThirdOrderActivity : public BaseItem {
 public:
  using BaseItem::BaseItem;

  void Stage(ThirdOrderActivityStageEnum stageEnum, bool /*Animation*/) { stage = stageEnum; }

  ThirdOrderActivityStageEnum stage = ThirdOrderActivityStageEnum::NoStage;
};

}  // namespace game
