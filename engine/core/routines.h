#pragma once

#include <vector>

#include "engine/core/routine.h"

namespace engine {

class Scene;

// The owner of routines: they end when it is destroyed. Declare it after the members that the routines' locals refer
// to.
class Routines {
 public:
  explicit Routines(Scene& scene, const RoutineOwner* owner = nullptr) : scene(scene), owner(owner) {}
  Routines(const Routines&) = delete;
  Routines& operator=(const Routines&) = delete;
  ~Routines() { StopAll(); }

  Handle Run(Routine routine);
  void StopAll();

 private:
  Scene& scene;
  const RoutineOwner* owner;
  std::vector<Handle> started;
};

}  // namespace engine
