#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// The envelope on the map, for as long as a mail waits.
class EmailEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

  void ResetEntrance() { Refresh(); }

 private:
  void Refresh() override;
  void OnEntrance() override;
};

}  // namespace game
