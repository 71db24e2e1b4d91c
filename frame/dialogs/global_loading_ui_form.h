#pragma once

#include "frame/forms/base_ui_form.h"

namespace game {

// The waiting sign around calls to the backend. Shows and closes are counted; a restart starts the count anew.
class GlobalLoadingUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  // Shows the sign for as long as the answer is held.
  static engine::Hold Wait(Context& context);

  static void Show(Context& context);
  static void Close(Context& context);
  static void ResetUIForm(Context& context);

 private:
  int showTimes = 0;
};

}  // namespace game
