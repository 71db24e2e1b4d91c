#pragma once

#include <utility>

#include "frame/context.h"
#include "frame/forms/ui_mgr.h"

namespace game {

// Shows a form and calls its `Init`. Null if its template is broken, which has been logged.
template <class Form, class... Arguments>
Form* ShowForm(Context& context, Arguments&&... arguments) {
  Form* form = context.ui.ShowUIForms<Form>();
  if (form) form->Init(std::forward<Arguments>(arguments)...);
  return form;
}

}  // namespace game
