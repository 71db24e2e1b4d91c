#pragma once

#include "kit/events/event_entrance.h"

namespace game {

// The streak's tile, with its number. It wears a red dot until the main form has been seen.
class WinStreakEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;
  void Update() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  void OnLevelFailBackToMainUIForm();
  engine::Routine MessageUpdate();
  void UpdateProgressText();
};

}  // namespace game
