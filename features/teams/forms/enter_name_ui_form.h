#pragma once

#include <functional>
#include <string>

#include "frame/forms/base_ui_form.h"

namespace game {

// Asks for the name by which others see the player.
class EnterNameUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

  // With `isForce` it can't be closed without a name. `action`, which may be empty, runs once the server has the name.
  void Init(bool isForce, std::function<void()> action);

 private:
  void Confirm();

  bool forced = false;
  std::function<void()> named;
};

}  // namespace game
