#pragma once

#include <string>
#include <vector>

#include "kit/events/event_entrance.h"

namespace game {

// The balloon race's tile, with the player's rank.
class HotAirBalloonEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Fields(auto& f) { f("tiles", tiles), f("timers", timers); }
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  void ShowRank();

  std::vector<std::string> tiles, timers;  // two pictures each: the usual one, and the one while a prize waits
};

}  // namespace game
