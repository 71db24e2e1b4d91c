#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// Asks whether the player really wants to give up a level.
class LevelQuitUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  virtual void Init(int /*level*/) {}
};

}  // namespace game
