#include "frame/dialogs/global_loading_ui_form.h"

#include "frame/forms/ui_mgr.h"

namespace game {

engine::Hold GlobalLoadingUIForm::Wait(Context& context) {
  Show(context);
  return engine::Hold([form = engine::Ref(context.ui.GetLoadedUIForm<GlobalLoadingUIForm>())] {
    if (form) Close(form->context);
  });
}

void GlobalLoadingUIForm::Show(Context& context) {
  auto* form = context.ui.GetLoadedUIForm<GlobalLoadingUIForm>();
  if (form == nullptr || form->showTimes == 0) form = context.ui.ShowUIForms<GlobalLoadingUIForm>();
  if (form != nullptr) ++form->showTimes;
}

void GlobalLoadingUIForm::Close(Context& context) {
  auto* form = context.ui.GetLoadedUIForm<GlobalLoadingUIForm>();
  if (form != nullptr && --form->showTimes < 1) ResetUIForm(context);
}

void GlobalLoadingUIForm::ResetUIForm(Context& context) {
  auto* form = context.ui.GetLoadedUIForm<GlobalLoadingUIForm>();
  if (form == nullptr) return;
  form->showTimes = 0;
  form->CloseUIForm();
}

}  // namespace game
