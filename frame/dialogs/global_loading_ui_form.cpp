#include "frame/dialogs/global_loading_ui_form.h"

#include <utility>

#include "engine/core/scene.h"
#include "frame/forms/ui_mgr.h"

namespace game {

constexpr double kPatience = 60;

engine::Hold GlobalLoadingUIForm::Wait(Context& context) {
  Show(context);
  return engine::Hold([form = engine::Ref(context.ui.GetLoadedUIForm<GlobalLoadingUIForm>())] {
    if (form) Close(form->context);
  });
}

engine::Hold GlobalLoadingUIForm::Wait(Context& context, std::function<void()> leave) {
  Show(context);
  const engine::Ref form(context.ui.GetLoadedUIForm<GlobalLoadingUIForm>());
  const engine::Handle offer = form ? form->Run(form->OfferToLeave(std::move(leave))) : engine::Handle();
  return engine::Hold([form, offer] {
    if (!form) return;
    offer.Stop();
    form->SetLeave(nullptr);  // The sign may stay for somebody else.
    Close(form->context);
  });
}

engine::Routine GlobalLoadingUIForm::OfferToLeave(std::function<void()> leave) {
  bool isBack = false;
  const engine::Hold returning = scene.resumed.On([&] { isBack = true; });
  // Waits by the clock, since a slow phone makes fewer steps. The wait begins anew when the player comes back: the
  // store's own page answers only then.
  for (double shown = scene.clock.Real(); scene.clock.Real() - shown < kPatience;) {
    co_await engine::NextStep{};
    if (std::exchange(isBack, false)) shown = scene.clock.Real();
  }
  SetLeave(std::move(leave));
}

void GlobalLoadingUIForm::SetLeave(std::function<void()> leave) {
  Bind("Cross").SetActive(leave != nullptr);
  RemoveButtonObjectEvent(object);
  if (leave) RigisterButtonObjectEvent(object, std::move(leave));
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
  form->SetLeave(nullptr);
  form->CloseUIForm();
}

}  // namespace game
