#pragma once

#include <string_view>
#include <vector>

#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "engine/core/routines.h"

namespace engine {

class Object;
class Scene;
class Visual;

// A behaviour or a look of an object. A kind of component inherits the constructor (`using Component::Component;`) and
// names its settings in `Fields`, which a template fills before `Create`. It pays only for the hooks it overrides. An
// exception that leaves `Create` reaches whoever makes the component; one that leaves another hook is logged with the
// object's path.
class Component : public Referable {
 public:
  explicit Component(Object& object);
  virtual ~Component();

  void Fields(auto&) {}

  // Runs inside the call that makes the object, once the whole template exists, children first; also if it is off.
  virtual void Create() {}
  // These run at each change of `Object::ActiveInTree`, the first time after `Create`.
  virtual void Enabled() {}
  virtual void Disabled() {}
  // Runs once, in the first start phase in which the component is on.
  virtual void Start() {}
  virtual void Update() {}
  virtual void LateUpdate() {}
  // Runs inside `Object::Destroy`, after `Disabled`, when references to it are already empty. It doesn't run when the
  // whole scene is destroyed.
  virtual void Destroyed() {}
  // A clip of this object has reached a named moment.
  virtual void ClipEvent(std::string_view /*name*/) {}
  // The object has got another parent; a child has been added, removed, moved to another index, or switched on or off.
  virtual void ParentChanged() {}
  virtual void ChildrenChanged() {}

  // Returns this component if it is a `Visual`. Each frame asks all components, and a `dynamic_cast` would be slow.
  virtual Visual* AsVisual() { return nullptr; }

  // The routine ends when the object is switched off or destroyed. On an object that is off it is not even entered.
  Handle Run(Routine routine);
  void StopRoutines() { routines.StopAll(); }
  // Keeps a subscription or a request until the object is destroyed.
  void Keep(Hold hold);

  Object& object;
  Scene& scene;
  bool enabled = true;  // false stops `Update`, `LateUpdate` and `Advance`, but not routines

 protected:
  // Runs in the phase after the tweens while `SetAdvancing` is on: for what moves by itself, like clips and particles.
  virtual void Advance() {}
  void SetAdvancing(bool wanted);

 private:
  friend class Object;
  friend class Phases;
  struct Hooks {
    bool start, update, lateUpdate;
  };

  void Switch(bool nowOn);
  void End();
  void Call(void (Component::*hook)());

  Routines routines;
  std::vector<Hold> holds;
  Hooks hooks{};
  bool created = false, on = false, started = false, advancing = false, listedToAdvance = false;
};

}  // namespace engine
