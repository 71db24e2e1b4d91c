#pragma once

#include <string>

#include "engine/core/event.h"
#include "features/race/racing_activity_data.h"
#include "features/race/reward_racing_chest_ui_form.h"
#include "frame/forms/base_item.h"

namespace game {

// One of the three chests on the race's bar. A tap shows what it holds.
class RacingBox : public BaseItem {
 public:
  using BaseItem::BaseItem;
  using BaseItem::Init;
  void Fields(auto& f) { f("kind", kind), f("closed", closeBox), f("open", openBox); }
  void Create() override;

  // With `canNotDisplay` it shows neither its target, nor its button, nor its tick.
  void Init(RacingChest chest, RacingBoxEnum state, bool canNotDisplay);
  // Its items rise out of it, one after another.
  engine::Routine ReceiveRaward(RacingChest chest);

  RewardRacingChestEnum kind = RewardRacingChestEnum::Gold;
  engine::Event<> claimTapped;

 private:
  std::string closeBox, openBox;
  int gift = 0;
};

}  // namespace game
