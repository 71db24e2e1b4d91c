#include "frame/forms/ui_behaviour.h"

#include "engine/ui/button.h"
#include "frame/forms/event_trigger_listener.h"
#include "frame/forms/tavrin_helper.h"
#include "frame/forms/ui_mgr.h"
#include "frame/sound_mgr.h"

namespace game {

UIBehaviour::UIBehaviour(engine::Object& object)
    : Component(object), context(ContextOf(object)), subscriptions(context.messages) {}

void UIBehaviour::Destroyed() {
  subscriptions.Clear();
  OnDestroy();
}

engine::Object& UIBehaviour::Bind(std::string_view name) const {
  engine::Object* child = TavrinHelper::FindTheChildNode(object, name);
  return child ? *child : object.Need(name);
}

void UIBehaviour::Click() const { context.sound.PlayAudioEffect("UI_Btn"); }

void UIBehaviour::OnButton(std::string_view name, std::function<void()> handler) {
  RigisterButtonObjectEvent(Bind(name), [this, handler = std::move(handler)] {
    Click();
    handler();
  });
}

void UIBehaviour::OnRowButton(std::string_view name, std::function<void()> handler) {
  Keep(Bind<engine::Button>(name).tapped.On([this, handler = std::move(handler)] {
    Click();
    handler();
  }));
}

void UIBehaviour::RigisterButtonObjectEvent(engine::Ref<engine::Object> goButton, VoidDelegate delHandle) {
  if (goButton) EventTriggerListener::Get(*goButton).onClick = {std::move(delHandle)};
}

void UIBehaviour::RemoveButtonObjectEvent(engine::Ref<engine::Object> goButton) {
  if (goButton) EventTriggerListener::Get(*goButton).onClick.clear();
}

void UIBehaviour::CloseNamedForm(std::string_view name) const {
  const size_t dot = name.find('.');
  context.ui.CloseUIForms(dot == name.npos ? name : name.substr(dot + 1));
}

}  // namespace game
