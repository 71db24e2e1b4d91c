#pragma once

#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// A fish. It is a child of the bowl in which it lives, or to which it swims. Its own child "body" has the skeleton.
class EliminateFish : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("speed", speed); }

  // Swims to the middle of another bowl.
  void AddPath(engine::Object& bowl);
  // Call it when its bowl is about to disappear. The fish swims on to where the bowl was.
  void Free(engine::Object& fishRoot);
  bool IsMoving() const { return swimming.Running(); }

 private:
  engine::Routine Swim();

  float speed = 5;                   // units a second
  engine::Vec3 destinationPosition;  // in its parent's space
  engine::Handle swimming;
};

}  // namespace deriz
