#pragma once

#include <span>
#include <vector>

#include "engine/draw/bitmap.h"
#include "engine/ui/graphic.h"

namespace game {

// Blends the vertices from `bottom` up to `top`, each mixed half and half with the first vertex's colour, and makes
// them opaque. Vertices that all lie at one height get the top colour.
void PaintGradient(std::span<engine::MeshVertex> vertices, engine::Color32 top, engine::Color32 bottom);

// 100 x 100 pixels: exactly `top` in the top row, and a hundredth nearer to `bottom` in each row below.
engine::Bitmap VerticalGradient(engine::Color top, engine::Color bottom);

// Gives the text or image of its object such a blend.
class TextGradient : public engine::Component, public engine::MeshEffect {
 public:
  using Component::Component;
  void Fields(auto& f) { f("top", topColor), f("bottom", bottomColor); }
  void ModifyMesh(std::vector<engine::MeshVertex>& triangles) override;

  engine::Color topColor{1, 1, 1, 1}, bottomColor{0, 0, 0, 1};
};

// Gives the image of its object a picture that is a vertical gradient.
class GradientImage : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("top", topColor), f("bottom", bottomColor); }
  void Start() override { ApplyVerticalGradient(); }

  void ApplyVerticalGradient();

  engine::Color topColor, bottomColor;
};

}  // namespace game
