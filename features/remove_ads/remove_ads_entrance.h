#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// The offer's tile. It is on the map until the offer is bought, and has a label instead of a countdown.
class RemoveAdsEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
