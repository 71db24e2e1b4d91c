#pragma once

#include <string>

#include "frame/forms/base_ui_form.h"

namespace game {

// Signs the player in with a channel, so that the progress can be carried to another phone. Also signs the player out.
class SaveYourProgressUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void Display() override;
  void OnClose() override { CloseUIForm(); }

 private:
  void SignInWithApple();
  void SignOutOfApple();
  void UpdateLoginButtons(const std::string& channel);
};

}  // namespace game
