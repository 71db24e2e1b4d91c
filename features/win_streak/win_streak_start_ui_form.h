#pragma once

#include "kit/events/event_form.h"

namespace game {

// The streak's invitation. To see it is to join.
class WinStreakStartUIForm : public EventStartForm {
 public:
  using EventStartForm::EventStartForm;

  void Init();

 private:
  void Play() override;
};

}  // namespace game
