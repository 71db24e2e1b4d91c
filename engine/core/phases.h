#pragma once

#include <memory>
#include <vector>

namespace engine {

class Component;
class Object;

// The lists of components that the phases of a step call. They may grow, and their members may be switched off or
// destroyed, while a phase runs.
class Phases {
 public:
  Phases();
  ~Phases();

  void JoinStart(Component& component) { starting.push_back(&component); }
  void JoinAdvance(Component& component);
  void FreeLater(std::unique_ptr<Object> destroyed);

  void Start();
  void Update();
  void Advance();
  void LateUpdate();
  void FreeDestroyed();

 private:
  std::vector<Component*> starting, updating, advancing, lateUpdating;
  std::vector<std::unique_ptr<Object>> destroyed;
};

}  // namespace engine
