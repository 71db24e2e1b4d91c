#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// On the map until it is bought, with a label in the place of a countdown.
class RemoveAdsEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
