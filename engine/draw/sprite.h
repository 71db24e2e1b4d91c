#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/picture_quads.h"

namespace engine {

// A picture in the world. On a canvas, use an `Image`.
class Sprite : public Drawable, public PictureShape {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) {
    Drawable::Fields(f);
    PictureShape::Fields(f);
    f("size", size), f("pivot", pivot), f("pixelsPerUnit", pixelsPerUnit);
  }

  // `size` if it is set, else the picture's own.
  Vec2 Size() const;
  void Draw(Painter& painter) override;

  Vec2 size;  // in units; a picture with slice margins grows as a panel
  Spot pivot;
  float pixelsPerUnit = kPixelsPerWorldUnit;
};

}  // namespace engine
