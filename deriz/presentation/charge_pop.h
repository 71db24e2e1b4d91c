#pragma once

#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace engine {
class Object;
}

namespace deriz {

class Effects;

// The number that grows above a colour ball while it takes pieces. If it was never opened, it ignores everything.
class ChargePop {
 public:
  void Open(Effects& effects, engine::Vec3 position);
  void Show(int count) const;
  // Plays the closing animation, and releases the label after `releaseDelay` seconds.
  void Close(Effects& effects, float releaseDelay) const;

 private:
  engine::Ref<engine::Object> label;
};

}  // namespace deriz
