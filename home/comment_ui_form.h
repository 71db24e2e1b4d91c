#pragma once

#include "kit/events/event_form.h"

namespace game {

// Asks the player to rate the game. After five stars it never comes again.
class CommentUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;
  void OnClose() override { CloseUIForm(); }

 private:
  void RateFiveStars();
  void Decline();
};

}  // namespace game
