#pragma once

#include "engine/core/ref.h"

namespace engine {
class Image;
class Particles;
class Sprite;
}  // namespace engine

namespace deriz {

// Decorations that are as wide as a text. Any of them may be left out.
struct FixTextLengthObject {
  void FixLength(int length) const;

  float lengthOf1Pixel = 0;
  engine::Ref<engine::Particles> sizedParticles, spreadParticles;
  engine::Ref<engine::Image> image;
  engine::Ref<engine::Sprite> sprite;
};

}  // namespace deriz
