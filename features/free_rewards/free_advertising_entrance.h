#pragma once

#include "features/free_rewards/names.h"
#include "kit/events/event_entrance.h"

namespace game {

// The tile of the free rewards. It is on the map while some are left for the day.
class FreeAdvertisingEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override { RefreshOn(ProConst::FREE_ADVERTISONG_ENTRANCE); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
