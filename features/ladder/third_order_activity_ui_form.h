#pragma once

#include "kit/events/event_form.h"

namespace game {

// Explains the ladder's three stages, and ticks the one that is reached.
class ThirdOrderActivityUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override;

  void Init();
};

}  // namespace game
