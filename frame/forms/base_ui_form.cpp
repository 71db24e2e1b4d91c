#include "frame/forms/base_ui_form.h"

#include <algorithm>

#include "engine/core/scene.h"
#include "engine/ui/canvas.h"
#include "engine/ui/pointer.h"
#include "engine/ui/ui.h"
#include "frame/forms/afterimage.h"
#include "frame/forms/dimming.h"
#include "frame/forms/event_trigger_listener.h"
#include "frame/forms/fade_in.h"
#include "frame/forms/sorting.h"
#include "frame/forms/ui_mgr.h"

namespace game {
namespace {

auto Closing(BaseUIForm& form) {
  return [form = engine::Ref(form)] {
    if (!form) return;
    form->scene.ui.pointer.RefuseDoubleTap();  // The next pop-up has the same backdrop.
    form->OnClose();
  };
}

// A form has a hundred orders to itself.
int BaseOrder(int order) { return order - order % 100; }

// Returns what fades the form in. A pop-up always has it, any other form only if its template says so.
FadeIn* FadeOf(BaseUIForm& form) {
  auto* fade = form.object.Get<FadeIn>();
  return fade || !form.IsPopUp() ? fade : &form.object.Add<FadeIn>();
}

}  // namespace

void BaseUIForm::Display() {
  const engine::Object& canvas = context.ui.GetTraCanvasTransfrom();
  FadeIn* fade = FadeOf(*this);
  if (fade && fade->seconds <= 0 && !object.ActiveInTree()) {
    canvas.Need<Afterimage>("Seen").TakeScreen(BaseOrder(SortingOrder()) + 99);
    canvas.Need<Dimming>("Seen").GiveWay(0);  // The picture of the screen is dark already.
  }
  object.SetActive(true);
  RebaseSortingOrders();
  if (fade) {
    fade->Begin();
    if (fade->darkens > 0) canvas.Need<Dimming>("Seen").GiveWay(fade->darkens);
  }
  if (!IsPopUp()) return;
  BaseUIForm& top = TopPopUp();
  PlaceBackdrop(top, CurrentUIType.UIForm_LucencyType, [close = Closing(top)](engine::Object& backdrop) {
    RemoveButtonObjectEvent(backdrop);
    close();
  });
}

void BaseUIForm::Hiding() {
  if (object.ActiveInTree() && FadeOf(*this)) {
    context.ui.GetTraCanvasTransfrom().Need<Afterimage>("Seen").Take(object, SortingOrder(), /*shrinks=*/IsPopUp());
  }
  object.SetActive(false);
  if (!IsPopUp()) return;
  context.ui.mask.CancelMaskWindow();
  const std::vector<BaseUIForm*> visible = context.ui.VisibleForms();
  const auto top = std::find_if(visible.rbegin(), visible.rend(), std::mem_fn(&BaseUIForm::IsPopUp));
  if (top != visible.rend()) PlaceBackdrop(**top, (*top)->CurrentUIType.UIForm_LucencyType, Closing(**top));
}

void BaseUIForm::Redisplay() {
  object.SetActive(true);
  RebaseSortingOrders();
  if (IsPopUp()) PlaceBackdrop(TopPopUp(), CurrentUIType.UIForm_LucencyType, Closing(*this));
}

void BaseUIForm::Freeze() { object.SetActive(true); }

// A stacked pop-up is not among the shown forms.
BaseUIForm& BaseUIForm::TopPopUp() {
  BaseUIForm* top = context.ui.CurrentShowUIFormsTopPopUp();
  return top ? *top : *this;
}

void BaseUIForm::PlaceBackdrop(BaseUIForm& behind, UIFormLucenyType kind, VoidDelegate onTap) const {
  context.ui.mask.SetMaskWindow(behind.object, kind);
  RigisterButtonObjectEvent(context.ui.mask.Panel(), std::move(onTap));
}

// After a restart its name belongs to a new form.
void BaseUIForm::CloseUIForm() {
  if (!object.IsDestroyed()) context.ui.CloseUIForms(Name());
}

void BaseUIForm::CloseALLUIForms() const { context.ui.CloseALLUIForms(/*closeDelete=*/false); }

int BaseUIForm::SortingOrder() const { return object.Need<engine::Canvas>().order; }

void BaseUIForm::SetSortingOrder(int order) { object.Need<engine::Canvas>().order = order; }

void BaseUIForm::RebaseSortingOrders(const engine::Object& branch) {
  const engine::Canvas& own = object.Need<engine::Canvas>();
  const int base = BaseOrder(own.order);
  for (engine::Sorted* part : branch.All<engine::Sorted>()) {
    if (part != &own && HasOwnOrder(*part)) part->order = base + part->order % 100;
  }
}

void BaseUIForm::RigisterButtonDownObjectEvent(engine::Ref<engine::Object> goButton, VoidDelegate delHandle) {
  if (goButton) EventTriggerListener::Get(*goButton).onDown = {std::move(delHandle)};
}

}  // namespace game
