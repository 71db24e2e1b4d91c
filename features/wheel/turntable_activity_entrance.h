#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// The wheel's tile on the map, with a mark while it can be spun.
class TurntableActivityEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  bool CanSpin() const;
};

}  // namespace game
