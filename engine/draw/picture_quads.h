#pragma once

#include <vector>

#include "engine/draw/picture.h"
#include "engine/draw/vertex.h"

namespace engine {

// How a sprite or an image lays its picture into its box.
struct PictureShape {
  void Fields(auto& f) { f("flipX", flipX), f("flipY", flipY), f("fill", fill), f("fillFrom", fillFrom); }

  bool flipX = false, flipY = false;
  float fill = 1;  // the share that shows: a panel grows to it and keeps its ends, another picture is cut off
  Side fillFrom = Side::Left;
};

void AppendQuad(std::vector<Vertex>& quads, Box box, Box uv, Color32 color, float growth = 0);

// One quad, or up to nine for a picture with slice margins, of which each pixel is `pixel` units large. A panel that
// is sliced along one axis only, like a button, keeps the shape of its ends at any thickness.
void AppendPicture(std::vector<Vertex>& quads, const Picture& picture, Box box, float pixel, PictureShape shape,
                   Color32 color);

}  // namespace engine
