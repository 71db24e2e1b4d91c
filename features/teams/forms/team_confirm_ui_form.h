#pragma once

#include "frame/dialogs/confirm_ui_form.h"
#include "frame/language/lauguage.h"

namespace game {

// A question with a warning below it.
class TeamConfirmUIForm : public ConfirmUIForm {
 public:
  using ConfirmUIForm::ConfirmUIForm;

  void SetInfo(int title, int info, int prompt, Action onClose = {}, std::string_view infoStr = "") {
    ConfirmUIForm::SetInfo(title, info, /*onClickMaskClose=*/true, std::move(onClose), infoStr);
    Bind<Lauguage>("_Prompt").SetLauguageID(prompt);
  }
};

}  // namespace game
