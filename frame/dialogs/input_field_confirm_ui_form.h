#pragma once

#include <string>

#include "frame/dialogs/confirm_ui_form.h"

namespace engine {
class InputField;
}

namespace game {

// A question whose green answer must be earned by typing a word. Its buttons close it only where the back key would.
class InputFieldConfirmUIForm : public ConfirmUIForm {
 public:
  using TypedAction = std::function<void(const std::string& typed)>;
  using ConfirmUIForm::ConfirmUIForm;

  void Create() override;

  // Also empties the field.
  void SetInputFieldLanguageID(int placeHoldId);
  // The button works only while the field holds `word`, in any letter case.
  void SetGreenButton(int languageID, TypedAction callBack, std::string word);
  void SetRedButton(int languageID, TypedAction callBack = {}) { OfferTyped(red, languageID, std::move(callBack)); }
  void SetBlueButton(int languageID, TypedAction callBack = {}) { OfferTyped(blue, languageID, std::move(callBack)); }

  void OnChange(std::string_view text);

 private:
  void OfferTyped(const Answer& answer, int languageID, TypedAction callBack);

  engine::Ref<engine::InputField> inputField;
  engine::Ref<Lauguage> placeholder;
  std::string confirmText;
};

}  // namespace game
