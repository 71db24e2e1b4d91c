#pragma once

#include "kit/events/event_entrance.h"

namespace game {

class EndlessTreasureEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  void RedDotg();
};

}  // namespace game
