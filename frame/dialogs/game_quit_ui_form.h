#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// What the back key asks on the home screen.
class GameQuitUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  void Create() override;
  void Display() override;
  void OnClose() override;

 private:
  void Quit();
};

}  // namespace game
