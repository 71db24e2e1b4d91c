#pragma once

#include <string>

#include "frame/forms/base_ui_form.h"

namespace game {

// Asks for consent. Only its accept button closes it.
class PrivacyPolicyUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;

 private:
  void Link(const char* name, const std::string& address);
  void Accept();
};

}  // namespace game
