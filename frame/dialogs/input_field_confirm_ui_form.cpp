#include "frame/dialogs/input_field_confirm_ui_form.h"

#include "engine/core/letter_case.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "frame/effects/put_grey.h"
#include "frame/language/lauguage.h"

namespace game {

void InputFieldConfirmUIForm::Create() {
  ConfirmUIForm::Create();
  inputField = Bind<engine::InputField>("InputField");
  placeholder = Bind<Lauguage>("InputField/Placeholder");
  Keep(inputField->changed.On([this](const std::string& text) { OnChange(text); }));
}

void InputFieldConfirmUIForm::SetInputFieldLanguageID(int placeHoldId) {
  inputField->SetText("");
  placeholder->SetLauguageID(placeHoldId);
}

void InputFieldConfirmUIForm::SetGreenButton(int languageID, TypedAction callBack, std::string word) {
  confirmText = std::move(word);
  OnChange(inputField->GetText());
  OfferTyped(green, languageID, std::move(callBack));
}

void InputFieldConfirmUIForm::OfferTyped(const Answer& answer, int languageID, TypedAction callBack) {
  Offer(answer, languageID, [this, callBack = std::move(callBack)] {
    if (callBack) callBack(inputField->GetText());
    OnClose();
  });
}

void InputFieldConfirmUIForm::OnChange(std::string_view text) {
  engine::Button& button = *green.button;
  button.interactable = !text.empty() && engine::EqualIgnoringCase(text, confirmText);
  (button.interactable ? PutGrey::SetImagesToNormal : PutGrey::SetImagesToGray)(button.object, true);
}

}  // namespace game
