#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// The season's tile: its time, the current stage's bar and the number of gifts that wait. It goes by the badges that
// are earned, whether the main form has shown them or not.
class PassCheckEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;
  void Update() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  engine::Routine CollectBadges();
  void ShowBadges(int count);

  int badge = 0;         // how many badges the bar shows
  int redDotStages = 0;  // how many stages it has shown as complete
};

}  // namespace game
