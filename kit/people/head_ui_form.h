#pragma once

#include <functional>
#include <string>

#include "frame/forms/base_ui_form.h"

namespace game {

// Lets the player choose an avatar.
class HeadUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

  // `action`, which may be empty, runs when the form closes, before a choice is saved.
  void Init(std::function<void()> action);

 private:
  std::string head;
  std::function<void()> closed;
};

}  // namespace game
