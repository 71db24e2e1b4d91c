#pragma once

#include "engine/draw/picture_quads.h"
#include "engine/ui/graphic.h"

namespace engine {

// A picture on a canvas, or without one a plain rectangle of its colour; a clear one takes touches too. A rectangle
// without a size gets the picture's. A picture with slice margins is a panel; one that repeats can be `tiled`.
class Image : public Graphic, public PictureShape {
 public:
  using Graphic::Graphic;
  void Fields(auto& f) {
    Graphic::Fields(f);
    PictureShape::Fields(f);
    f("keepAspect", keepAspect), f("tiled", tiled), f("sliceScale", sliceScale);
  }

  // Makes all of an object's rectangle take touches: through its own graphic, or else a clear image.
  static Graphic& MakeTouchable(Object& object);

  void SetNativeSize();
  void Draw(Painter& painter) override;

  bool keepAspect = false;  // as large as fits in, undistorted
  bool tiled = false;
  float sliceScale = 1;  // of a panel's border, or of a tile

 private:
  void PictureChanged() override;
  void Build(std::vector<Vertex>& quads) override;
};

}  // namespace engine
