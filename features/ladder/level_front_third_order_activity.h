#pragma once

#include "features/ladder/third_order_activity_services.h"
#include "frame/forms/base_item.h"

namespace game {

// The win ladder before a level, in the place of the goals: a jar of props beside a bar.
class LevelFrontThirdOrderActivity : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Create() override;

  // With `Animation` the bar grows from the stage before the last win.
  void Stage(ThirdOrderActivityStageEnum stageEnum, bool Animation);

 private:
  engine::Handle growth;
};

}  // namespace game
