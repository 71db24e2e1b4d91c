#pragma once

#include "kit/events/event_form.h"

namespace game {

// Invites the player to a stage of the balloon race.
class HotAirBalloonStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  void Init();

 private:
  void Play() override;
  void OnAnswer(bool joined);
  void SetWaiting(bool waiting);
};

// Three pictures that explain the race. Its button brings the race's form back as it was.
class HotAirBalloonTutorialUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;

  void Init(Action action);
};

}  // namespace game
