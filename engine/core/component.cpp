#include "engine/core/component.h"

#include "engine/core/log.h"
#include "engine/core/object.h"
#include "engine/core/phases.h"
#include "engine/core/scene.h"

namespace engine {

Component::Component(Object& object) : object(object), scene(object.scene), routines(object.scene, &object) {}

Component::~Component() = default;

Handle Component::Run(Routine routine) { return object.ActiveInTree() ? routines.Run(std::move(routine)) : Handle(); }

void Component::Keep(Hold hold) {
  if (!Retired()) holds.push_back(std::move(hold));
}

void Component::SetAdvancing(bool wanted) {
  advancing = wanted;
  if (wanted && !listedToAdvance && !Retired()) scene.phases.JoinAdvance(*this);
}

void Component::Switch(bool nowOn) {
  if (!nowOn) routines.StopAll();
  if (!created || on == nowOn) return;
  on = nowOn;
  if (on && !started && (hooks.start || hooks.update || hooks.lateUpdate)) scene.phases.JoinStart(*this);
  Call(on ? &Component::Enabled : &Component::Disabled);
}

void Component::End() {
  Switch(false);
  if (created) Call(&Component::Destroyed);
  holds.clear();
}

void Component::Call(void (Component::*hook)()) {
  try {
    (this->*hook)();
  } catch (...) {
    scene.log.Failure(object.Path(), std::current_exception());
  }
}

}  // namespace engine
