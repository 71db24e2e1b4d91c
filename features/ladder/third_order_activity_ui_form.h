#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// Explains the ladder's three stages, and ticks the one that is reached.
class ThirdOrderActivityUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

  void Init();
};

}  // namespace game
