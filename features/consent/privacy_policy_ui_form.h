#pragma once

#include <string>

#include "kit/events/event_form.h"

namespace game {

// Asks for consent. Only its accept button closes it.
class PrivacyPolicyUIForm : public EventForm {
 public:
  using EventForm::EventForm;
  void Create() override;

 private:
  void Link(const char* name, const std::string& address);
  void Accept();
};

}  // namespace game
