#pragma once

#include "features/starter/names.h"
#include "kit/events/event_entrance.h"

namespace game {

// Counts down the time for which the starter pack is on sale.
class BeginnerPackEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override { RefreshOn(ProConst::BEGINNER_PACK_ENTRANCE); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
