#include "frame/forms/base_item.h"

#include <cxxabi.h>

#include <algorithm>
#include <cstdlib>
#include <memory>
#include <typeinfo>

#include "frame/forms/event_trigger_listener.h"
#include "frame/language/language_mgr.h"

namespace game {

void BaseItem::RigisterButtonObjectEvent2(engine::Ref<engine::Object> goButton, VoidDelegate delHandle) {
  if (goButton) EventTriggerListener::Get(*goButton).onClick.push_back(std::move(delHandle));
}

void BaseItem::RemoveButtonObjectEvent(engine::Ref<engine::Object> goButton, const VoidDelegate& delHandle) {
  if (!goButton) return;
  auto& handlers = EventTriggerListener::Get(*goButton).onClick;
  const auto last = std::find(handlers.rbegin(), handlers.rend(), delHandle);
  if (last != handlers.rend()) handlers.erase(std::next(last).base());
}

void BaseItem::CloseUIForm() const {
  const std::unique_ptr<char, decltype(&std::free)> className(
      abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr), std::free);
  if (className) CloseNamedForm(engine::WithoutNamespaces(className.get()));
}

void BaseItem::Show(int id, engine::Text& text) const { context.language.ShowText(id, text); }

}  // namespace game
