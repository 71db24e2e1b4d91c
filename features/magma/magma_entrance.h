#pragma once

#include "features/magma/names.h"
#include "kit/events/event_entrance.h"

namespace game {

// The challenge's tile, with a bar for the steps of a run.
class MagmaEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override { RefreshOn(ProConst::MESSAGE_MAGMA_UPDATE); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
