#pragma once

#include "features/free_rewards/names.h"
#include "kit/events/event_entrance.h"

namespace game {

// On the map while rewards are left for the day.
class FreeAdvertisingEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override { RefreshOn(ProConst::FREE_ADVERTISONG_ENTRANCE); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
