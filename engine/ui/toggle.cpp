#include "engine/ui/toggle.h"

#include "engine/core/object.h"

namespace engine {

void Toggle::Create() {
  Button::Create();
  Show(IsOn());
}

void Toggle::OnTap(const PointerEvent& event) {
  if (interactable) SetOn(exclusive || !IsOn());
  Button::OnTap(event);
}

void Toggle::SetOn(bool value) {
  if (value && exclusive && object.Parent()) {
    for (Object* sibling : object.Parent()->Children()) {
      if (auto* other = sibling->Get<Toggle>(); other && other != this && other->exclusive) other->SetOn(false);
    }
  }
  Show(value);
  isOn.Set(value, changed);
}

void Toggle::Show(bool value) {
  if (Object* mark = object.Find(onPath)) mark->SetActive(value);
  if (Object* mark = object.Find(offPath)) mark->SetActive(!value);
}

}  // namespace engine
