#include "engine/draw/picture_quads.h"

namespace engine {
namespace {

// The four lines that cut one axis into a panel's two ends and its middle.
struct Cuts {
  std::array<float, 4> position, uv;

  void Mirror(float sum) {
    for (float& line : position) line = sum - line;
  }
};

// `ends` are the margins in pixels of a picture that is `pixels` long; ends that don't fit are squeezed.
Cuts CutAxis(Vec2 position, Vec2 uv, Vec2 ends, float pixels, float pixel) {
  const float both = ends.x + ends.y;
  if (both > 0) pixel = std::min(pixel, (position.y - position.x) / both);
  const float texel = (uv.y - uv.x) / pixels;
  return {{position.x, position.x + ends.x * pixel, position.y - ends.y * pixel, position.y},
          {uv.x, uv.x + ends.x * texel, uv.y - ends.y * texel, uv.y}};
}

Box ShareOf(Box box, float share, Side from) {
  if (from == Side::Left) return {box.min, box.At({share, 1})};
  if (from == Side::Right) return {box.At({1 - share, 0}), box.max};
  if (from == Side::Bottom) return {box.min, box.At({1, share})};
  return {box.At({0, 1 - share}), box.max};
}

}  // namespace

void AppendQuad(std::vector<Vertex>& quads, Box box, Box uv, Color32 color, float growth) {
  const auto corners = box.Corners(), uvs = uv.Corners();
  for (int i = 0; i < 4; ++i) quads.push_back({corners[i], color, uvs[i], growth});
}

void AppendPicture(std::vector<Vertex>& quads, const Picture& picture, Box box, float pixel, PictureShape shape,
                   Color32 color) {
  if (shape.fill <= 0 || box.Width() <= 0 || box.Height() <= 0) return;
  const Margins& slice = picture.slice;
  const bool slicedX = slice.left + slice.right > 0, slicedY = slice.top + slice.bottom > 0;
  if (slicedX && !slicedY) pixel = box.Height() / picture.size.y;
  if (slicedY && !slicedX) pixel = box.Width() / picture.size.x;

  Box shown = box, uv = picture.uv;
  if (shape.fill < 1) {
    shown = ShareOf(box, shape.fill, shape.fillFrom);
    const bool alongX = shape.fillFrom == Side::Left || shape.fillFrom == Side::Right;
    if (!(alongX ? slicedX : slicedY)) uv = ShareOf(uv, shape.fill, shape.fillFrom);
  }
  Cuts x = CutAxis({shown.min.x, shown.max.x}, {uv.min.x, uv.max.x}, {slice.left, slice.right}, picture.size.x, pixel);
  Cuts y = CutAxis({shown.min.y, shown.max.y}, {uv.min.y, uv.max.y}, {slice.bottom, slice.top}, picture.size.y, pixel);
  if (shape.flipX) x.Mirror(box.min.x + box.max.x);
  if (shape.flipY) y.Mirror(box.min.y + box.max.y);

  for (int row = 0; row < 3; ++row) {
    if (y.position[row] == y.position[row + 1]) continue;
    for (int column = 0; column < 3; ++column) {
      if (x.position[column] == x.position[column + 1]) continue;
      AppendQuad(quads, {{x.position[column], y.position[row]}, {x.position[column + 1], y.position[row + 1]}},
                 {{x.uv[column], y.uv[row]}, {x.uv[column + 1], y.uv[row + 1]}}, color);
    }
  }
}

}  // namespace engine
