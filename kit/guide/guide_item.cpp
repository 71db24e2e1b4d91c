#include "kit/guide/guide_item.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/rect.h"
#include "frame/constants/topics.h"
#include "frame/forms/ui_mgr.h"

namespace game {

bool GuideItem::IsGuidedFormOpen() const { return context.ui.GetCurrentShowUIForm(guideWindowName) != nullptr; }

engine::Object* GuideItem::FindInGuidedForm(std::string_view name) const {
  const BaseUIForm* form = context.ui.GetCurrentShowUIForm(guideWindowName);
  if (!form || name.empty()) return nullptr;
  engine::Object* found = form->object.Search(name);
  if (!found) scene.log.Warning(engine::Format("{0} has no {1} for its guide to show", guideWindowName, name));
  return found;
}

void GuideItem::FindTargets() {
  tagrget.clear();
  for (const std::string& name : guideGameObj) {
    if (engine::Object* target = FindInGuidedForm(name)) tagrget[name] = target;
  }
}

engine::Vec2 GuideItem::PositionOf(const engine::Object& target) const { return engine::PointIn(object, target); }

bool GuideItem::IsRaycastLocationValid(engine::Vec2 screen) const {
  return copy || std::ranges::none_of(tagrget, [screen](const auto& entry) {
           const engine::Ref<engine::Object>& target = entry.second;
           return target && target->ActiveInTree() && engine::Rect::Of(*target).ContainsScreenPoint(screen);
         });
}

void GuideItem::Arm(Action action) {
  whenDone = std::move(action);
  if (cancelNextStep) return ReceiveMessage(ProConst::MESSAGE_GUIDE_NEXT, this, &GuideItem::Next);
  if (!copy) {
    for (const auto& [name, target] : tagrget) EndOnTap(*target);
  }
  if (clickNext) EndOnTap(object);
}

void GuideItem::EndOnTap(engine::Object& control) {
  RigisterButtonObjectEvent2(control, {this, &GuideItem::Next});
  armed.emplace_back(control);
}

// The targets outlive the guide, so nothing of it may stay on them.
void GuideItem::Disarm() {
  for (const auto& control : std::exchange(armed, {})) RemoveButtonObjectEvent(control, {this, &GuideItem::Next});
  subscriptions.Clear();
  whenDone = nullptr;
}

void GuideItem::Next() {
  const Action action = std::move(whenDone);
  Disarm();
  if (action) action();
}

}  // namespace game
