#pragma once

#include "deriz/words/item_type.h"
#include "engine/core/component.h"
#include "engine/core/math.h"

namespace deriz {

// The colour of a bulb's lights: the children of "lights", by life index, each with a sprite "next" that fades in.
class BulbShow : public engine::Component {
 public:
  using Component::Component;

  void SetColour(EliminateItemType colour) const;
  engine::Routine FadeTo(EliminateItemType colour, double seconds) const;
  engine::Vec3 LightPosition(int lifeIndex) const;
};

}  // namespace deriz
