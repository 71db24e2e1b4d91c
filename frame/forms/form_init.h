#pragma once

#include <string_view>
#include <utility>

#include "frame/forms/base_ui_form.h"

namespace game {

// Lets a form be set up by those who know only its name and what its `Init` takes.
template <class... Arguments>
class FormInit {
 public:
  virtual void Init(Arguments... arguments) = 0;

 protected:
  ~FormInit() = default;
};

// Null, at the cost of one log line, if the game has no such form.
BaseUIForm* ShowIfPresent(Context& context, std::string_view name);

// Shows the form and calls its `Init`. On false there is no such form, and whoever would wait for its end must go on.
template <class... Arguments>
bool OpenForm(Context& context, std::string_view name, Arguments... arguments) {
  BaseUIForm* form = ShowIfPresent(context, name);
  if (form) dynamic_cast<FormInit<Arguments...>&>(*form).Init(std::move(arguments)...);
  return form != nullptr;
}

}  // namespace game
