#pragma once

#include "features/teams/events/team_event_views.h"
#include "kit/events/event_entrance.h"

namespace game {

// The race's tile on the map. Its badge counts the chests that wait.
class RacingEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Init() override;
  void Update() override;

 private:
  void Refresh() override;
  void OnEntrance() override;
  engine::Routine CrownSpine();
  engine::Routine Collect();

  engine::Handle glinting;
  int shownChests = -1;
};

class RacingStartUIForm : public TeamEventStartForm {
 public:
  using TeamEventStartForm::TeamEventStartForm;
  void Create() override;

 private:
  engine::UtcTime EndTime() const override;
  void PlayInTeam() override;
};

}  // namespace game
