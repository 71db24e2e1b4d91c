#pragma once

#include "features/teams/events/team_event_views.h"
#include "kit/events/event_entrance.h"

namespace game {

// The war's tile on the map. It asks the player to join, and then shows the team's position.
class RegimentalWarfareEntrance : public EventEntrance {
 public:
  using EventEntrance::EventEntrance;
  void Create() override;
  void Init() override;
  void Update() override;

 private:
  void Refresh() override;
  void OnEntrance() override;

  engine::Ref<engine::Object> invitation;
  engine::Ref<engine::Text> ranking;
};

class RegimentalWarfareStartUIForm : public TeamEventStartForm {
 public:
  using TeamEventStartForm::TeamEventStartForm;
  void Create() override;

 private:
  engine::UtcTime EndTime() const override;
  void PlayInTeam() override;
  void Join();
};

}  // namespace game
