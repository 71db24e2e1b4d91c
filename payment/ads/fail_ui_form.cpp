#include "payment/ads/fail_ui_form.h"

namespace game {

void FailUIForm::Create() {
  for (const char* button : {"_Close", "_TryAgain"}) OnButton(button, [this] { OnClose(); });
}

void FailUIForm::OnClose() {
  if (const auto action = std::exchange(Action, nullptr)) action();
  CloseUIForm();
}

}  // namespace game
