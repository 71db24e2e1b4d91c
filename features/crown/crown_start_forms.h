#pragma once

#include "kit/events/event_form.h"

namespace game {

// Leads on to the pre-level form. With `firstTime` it is the pop-up that opens a competition. Without it, it explains a
// running one.
class CrownStartForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

 protected:
  void Play() override;

  bool firstTime = false;
};

class IndividualCompetitionStartUIForm : public CrownStartForm {
 public:
  using CrownStartForm::CrownStartForm;

  // `leave`, which may be empty, closes what is explained, and is called if the player goes on to play from here. What
  // it returns runs when the pre-level form is closed.
  void Init(bool first, std::function<Action()> leave);

 private:
  void Play() override;

  std::function<Action()> leaveRanking;
};

class DoublingIndividualCompetitionStartUIForm : public CrownStartForm {
 public:
  using CrownStartForm::CrownStartForm;

  void Init(bool first);
};

}  // namespace game
