#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// Asks the player to rate the game. After five stars it never comes again.
class CommentUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

 private:
  void RateFiveStars();
  void Decline();
};

}  // namespace game
