#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A fish. It hangs below the bowl that it lives in, or is swimming to, and has a skeleton beside it.
class EliminateFish : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("speed", speed); }

  // Swims to the middle of another bowl.
  void AddPath(engine::Object& bowl);
  // Its bowl is about to go. It swims on to where that stood.
  void Free(engine::Object& fishRoot);
  bool IsMoving() const { return swimming.Running(); }

 private:
  engine::Routine Swim();

  float speed = 5;                   // units a second
  engine::Vec3 destinationPosition;  // in its parent's space
  engine::Handle swimming;
};

}  // namespace deriz
