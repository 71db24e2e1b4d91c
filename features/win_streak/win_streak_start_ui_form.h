#pragma once

#include "kit/events/event_form.h"

namespace game {

// The streak's invitation. To see it is to join.
class WinStreakStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  // `action` runs unless the player goes on to the main form, which lets the pop-ups continue by itself.
  void Init(Action action);

 private:
  void Play() override;
};

}  // namespace game
