#include "frame/dialogs/confirm_ui_form.h"

#include "engine/ui/button.h"
#include "frame/hooks.h"
#include "frame/language/lauguage.h"

namespace game {

void ConfirmUIForm::Create() {
  titleText = Bind<Lauguage>("Title");
  infoText = Bind<Lauguage>("_Info");
  green = BindAnswer("_GreenButton");
  red = BindAnswer("_RedButton");
  blue = BindAnswer("_BlueButton");
}

ConfirmUIForm::Answer ConfirmUIForm::BindAnswer(std::string_view name) const {
  engine::Object& button = Bind(name);
  return {button.Need<engine::Button>(), button.Need<Lauguage>("Label")};
}

void ConfirmUIForm::Display() {
  BaseUIForm::Display();
  DropAnswers();
}

// Forgets the answers of an earlier question, which may have been closed from outside, or still be open.
void ConfirmUIForm::DropAnswers() {
  taps.clear();
  for (const Answer* answer : {&green, &red, &blue}) answer->button->object.SetActive(false);
}

void ConfirmUIForm::OnClose() {
  if (onClickMaskClose) Close();
}

void ConfirmUIForm::SetInfo(int title, int info, bool maskCloses, Action onClose, std::string_view infoStr) {
  DropAnswers();
  onClickMaskClose = maskCloses;
  if (onClose) onCloseCallback.push_back(std::move(onClose));
  titleText->SetLauguageID(title);
  infoText->SetLauguageID(info, infoStr);
}

void ConfirmUIForm::Offer(const Answer& answer, int languageID, Action onTap) {
  answer.button->object.SetActive(true);
  answer.label->SetLauguageID(languageID);
  taps.push_back(answer.button->tapped.On(std::move(onTap)));
}

void ConfirmUIForm::OfferAndClose(const Answer& answer, int languageID, Action callBack) {
  Offer(answer, languageID, [this, callBack = std::move(callBack)] {
    if (callBack) callBack();
    Close();
  });
}

// A callback may have restarted the game, so nothing here touches the form's children.
void ConfirmUIForm::Close() {
  taps.clear();
  for (const Action& callback : std::exchange(onCloseCallback, {})) callback();
  onCloseCallback.clear();
  CloseUIForm();
  context.hooks.nextPopUp();
}

}  // namespace game
