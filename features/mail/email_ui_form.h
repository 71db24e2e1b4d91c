#pragma once

#include "data/gift_data.h"
#include "features/mail/email_details.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// One mail. Both of its buttons complete it.
class EmailUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  // Closes the form only once a completion has failed.
  void OnClose() override;

  void InitEmail(const EmailDetails& emailDetails);

 private:
  void ShowItems();
  void HandleEmailAndCloseUIForm();

  EmailDetails theEmailDetails;
  GiftContent giftItemTypeDict;
  bool failed = false;
};

}  // namespace game
