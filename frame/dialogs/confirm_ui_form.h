#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "frame/forms/base_ui_form.h"

namespace engine {
class Button;
}

namespace game {

class Lauguage;

// A question with up to three answers. Show it, then set its texts and the buttons that it needs; all texts are ids.
class ConfirmUIForm : public BaseUIForm {
 public:
  using Action = std::function<void()>;
  using BaseUIForm::BaseUIForm;

  void Create() override;
  void Display() override;
  void OnClose() override;

  // Begins a question, and forgets the answers of the one before. Without `onClickMaskClose`, neither the back key nor
  // the backdrop closes it. `infoStr` is the info's {0}.
  void SetInfo(int title, int info, bool onClickMaskClose = true, Action onClose = {}, std::string_view infoStr = "");
  // A tap runs `callBack` and then closes the dialog.
  void SetGreenButton(int languageID, Action callBack = {}) { OfferAndClose(green, languageID, std::move(callBack)); }
  void SetRedButton(int languageID, Action callBack = {}) { OfferAndClose(red, languageID, std::move(callBack)); }
  void SetBlueButton(int languageID, Action callBack = {}) { OfferAndClose(blue, languageID, std::move(callBack)); }

  // Runs the callbacks of `SetInfo`, closes, and lets the home screen's next pop-up come.
  void Close();

 protected:
  struct Answer {
    engine::Ref<engine::Button> button;
    engine::Ref<Lauguage> label;
  };

  void Offer(const Answer& answer, int languageID, Action onTap);

  Answer green, red, blue;

 private:
  Answer BindAnswer(std::string_view name) const;
  void DropAnswers();
  void OfferAndClose(const Answer& answer, int languageID, Action callBack);

  engine::Ref<Lauguage> titleText, infoText;
  std::vector<engine::Hold> taps;
  std::vector<Action> onCloseCallback;
  bool onClickMaskClose = true;
};

}  // namespace game
