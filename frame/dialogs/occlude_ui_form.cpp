#include "frame/dialogs/occlude_ui_form.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "frame/forms/ui_mgr.h"

namespace game {

engine::Hold OccludeUIForm::Block(Context& context, std::string name) {
  Show(context, name);
  return engine::Hold([form = engine::Ref(context.ui.GetLoadedUIForm<OccludeUIForm>()), name = std::move(name)] {
    if (form) Close(form->context, name);
  });
}

void OccludeUIForm::Show(Context& context, const std::string& name) {
  auto* form = context.ui.GetLoadedUIForm<OccludeUIForm>();
  if (IsOcclude(context)) {
    context.ui.ReviseSortOrder(*form);
  } else {
    form = context.ui.ShowUIForms<OccludeUIForm>();
    if (form == nullptr) return;
  }
  form->sortOrderList.push_back(form->SortingOrder());
  context.scene.log.Info(engine::Format("OccludeUIFormShow {0} -- {1}", name, form->sortOrderList.size()));
}

void OccludeUIForm::Close(Context& context, const std::string& name) {
  auto* form = context.ui.GetLoadedUIForm<OccludeUIForm>();
  const size_t left = IsOcclude(context) ? form->sortOrderList.size() - 1 : 0;
  if (left > 0) {
    form->sortOrderList.pop_back();
    form->SetSortingOrder(form->sortOrderList.back());
  } else {
    ResetUIForm(context);
  }
  context.scene.log.Info(engine::Format("OccludeUIFormClose {0} -- {1}", name, left));
}

bool OccludeUIForm::IsOcclude(const Context& context) {
  const auto* form = context.ui.GetLoadedUIForm<OccludeUIForm>();
  return form != nullptr && !form->sortOrderList.empty();
}

void OccludeUIForm::ResetUIForm(Context& context) {
  auto* form = context.ui.GetLoadedUIForm<OccludeUIForm>();
  if (form == nullptr) return;
  form->sortOrderList.clear();
  form->SetSortingOrder(0);
  form->CloseUIForm();
}

}  // namespace game
