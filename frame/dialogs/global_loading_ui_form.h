#pragma once

#include <functional>

#include "frame/forms/base_ui_form.h"

namespace game {

// The waiting sign around calls to the backend. Shows and closes are counted; a restart resets the count.
class GlobalLoadingUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;

  // Shows the sign while the returned hold lives.
  static engine::Hold Wait(Context& context);
  // The same, but after a minute the sign has a cross, and a tap anywhere on it calls `leave`.
  static engine::Hold Wait(Context& context, std::function<void()> leave);

  static void Show(Context& context);
  static void Close(Context& context);
  static void ResetUIForm(Context& context);

 private:
  engine::Routine OfferToLeave(std::function<void()> leave);
  void SetLeave(std::function<void()> leave);

  int showTimes = 0;
};

}  // namespace game
