#pragma once

#include "kit/events/event_form.h"

namespace game {

// Both forms lead on to the pre-level form. With `first` they are the pop-up that opens a competition. Without it they
// explain a running one.

class IndividualCompetitionStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  // `action`, which may be empty, runs if the player goes on to play from the explanation.
  void Init(bool first, Action action);

 private:
  void Play() override;

  bool firstTime = false;
  Action beforePlaying;
};

class DoublingIndividualCompetitionStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  // `action`, which may be empty, runs when this form is closed, or the pre-level form that follows it.
  void Init(bool first, Action action);

 private:
  void Play() override;

  bool firstTime = false;
};

}  // namespace game
