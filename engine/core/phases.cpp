#include "engine/core/phases.h"

#include "engine/core/object.h"

namespace engine {

Phases::Phases() = default;

Phases::~Phases() = default;

void Phases::JoinAdvance(Component& component) {
  component.listedToAdvance = true;
  advancing.push_back(&component);
}

void Phases::FreeLater(std::unique_ptr<Object> object) { destroyed.push_back(std::move(object)); }

void Phases::Start() {
  for (size_t i = 0; i < starting.size(); ++i) {
    Component& component = *starting[i];
    if (!component.on || component.started) continue;
    component.started = true;
    if (component.hooks.update) updating.push_back(&component);
    if (component.hooks.lateUpdate) lateUpdating.push_back(&component);
    component.Call(&Component::Start);
  }
  starting.clear();
}

void Phases::Update() {
  for (Component* component : updating) {
    if (component->on && component->enabled) component->Call(&Component::Update);
  }
}

void Phases::Advance() {
  // Those that go on advancing move up in the list. Those that join meanwhile come after `count` and begin in the next
  // step.
  const size_t count = advancing.size();
  size_t staying = 0;
  for (size_t i = 0; i < count; ++i) {
    Component& component = *advancing[i];
    if (component.advancing && component.on && component.enabled) component.Call(&Component::Advance);
    component.listedToAdvance = component.advancing;
    if (component.advancing) advancing[staying++] = &component;
  }
  advancing.erase(advancing.begin() + staying, advancing.begin() + count);
}

void Phases::LateUpdate() {
  for (Component* component : lateUpdating) {
    if (component->on && component->enabled) component->Call(&Component::LateUpdate);
  }
}

void Phases::FreeDestroyed() {
  while (!destroyed.empty()) {  // a destructor may destroy more
    for (auto* list : {&starting, &updating, &advancing, &lateUpdating}) {
      std::erase_if(*list, [](const Component* component) { return component->Retired(); });
    }
    std::exchange(destroyed, {}).clear();
  }
}

}  // namespace engine
