#include "frame/effects/gradients.h"

#include <algorithm>

#include "engine/draw/picture.h"
#include "engine/draw/texture.h"
#include "engine/ui/image.h"

namespace game {

using engine::Color32;

constexpr int kGradientSize = 100;

void PaintGradient(std::span<engine::MeshVertex> vertices, Color32 top, Color32 bottom) {
  if (vertices.empty()) return;
  const auto [lowest, highest] = std::ranges::minmax(vertices, {}, [](const auto& v) { return v.position.y; });
  const float span = highest.position.y - lowest.position.y;
  const Color32 own = vertices.front().color;

  for (engine::MeshVertex& vertex : vertices) {
    const float share = span > 0 ? (vertex.position.y - lowest.position.y) / span : 1;
    const auto blend = [&](uint8_t Color32::*channel) {
      const int from = (bottom.*channel + own.*channel) / 2, to = (top.*channel + own.*channel) / 2;
      return static_cast<uint8_t>(engine::Lerp<float>(from, to, share));
    };
    vertex.color = {blend(&Color32::r), blend(&Color32::g), blend(&Color32::b), 255};
  }
}

engine::Bitmap VerticalGradient(engine::Color top, engine::Color bottom) {
  engine::Bitmap bitmap(kGradientSize, kGradientSize);
  for (int row = 0; row < kGradientSize; ++row) {
    const Color32 color = Color32::From(engine::Lerp(top, bottom, static_cast<float>(row) / kGradientSize));
    const uint8_t pixel[] = {color.r, color.g, color.b, color.a};
    for (int x = 0; x < kGradientSize; ++x) std::ranges::copy(pixel, bitmap.At(x, kGradientSize - 1 - row));
  }
  return bitmap;
}

void TextGradient::ModifyMesh(std::vector<engine::MeshVertex>& triangles) {
  PaintGradient(triangles, Color32::From(topColor), Color32::From(bottomColor));
}

void GradientImage::ApplyVerticalGradient() {
  auto picture = std::make_shared<engine::Picture>();
  picture->size = {kGradientSize, kGradientSize};
  picture->texture = std::make_shared<engine::Texture>(engine::Texture::Kind::Page, kGradientSize, kGradientSize);
  picture->texture->load = [top = topColor, bottom = bottomColor](std::span<uint8_t> pixels) {
    engine::Bitmap gradient = VerticalGradient(top, bottom);
    gradient.MultiplyByAlpha();
    std::ranges::copy(gradient.bytes, pixels.begin());
  };
  object.Need<engine::Image>().SetPicture(std::move(picture));
}

}  // namespace game
