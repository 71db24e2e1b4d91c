#pragma once

#include <functional>

#include "frame/forms/base_ui_form.h"

namespace game {

// Says that there is no video to watch.
class FailUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;

  // `action`, which may be empty, runs as the notice closes. If the queue of pop-ups has to go on, `action` must see to
  // it.
  void ADFail(std::function<void()> action) { Action = std::move(action); }

 private:
  std::function<void()> Action;
};

}  // namespace game
