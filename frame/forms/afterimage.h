#pragma once

#include "engine/draw/drawable.h"

namespace game {

// What is still seen of the form that closed last: its picture, which shrinks and fades. Nothing can touch it, and no
// rule knows of it.
class Afterimage : public engine::Drawable {
 public:
  using Drawable::Drawable;

  // Called while the form is still there. One that fills the screen doesn't shrink.
  void Take(const engine::Object& form, int sortingOrder, bool shrinks);

  void Draw(engine::Painter& painter) override;
  bool BelongsToCanvas() const override { return false; }

 private:
  engine::PictureRef left;
  double since = 0, lastDrawn = -1;
  float smallest = 1;
};

}  // namespace game
