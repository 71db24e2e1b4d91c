#pragma once

#include "kit/events/event_form.h"

namespace game {

// Both forms lead on to the pre-level form. With `first` they are the pop-up that opens a competition. Without it they
// explain a running one.

class IndividualCompetitionStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  // `leave`, which may be empty, closes what is explained, and is called if the player goes on to play from here. What
  // it returns runs when the pre-level form is closed.
  void Init(bool first, std::function<Action()> leave);

 private:
  void Play() override;

  std::function<Action()> leaveRanking;
};

class DoublingIndividualCompetitionStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  void Init(bool first);

 private:
  void Play() override;

  bool firstTime = false;
};

}  // namespace game
