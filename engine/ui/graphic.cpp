#include "engine/ui/graphic.h"

namespace engine {

void Graphic::Create() {
  Rect::Of(object);
  Drawable::Create();
}

Box Graphic::TouchArea() const {
  const Box own = GetRect().Local();
  const Vec2 more = Vec2{std::max(reach.x - own.Width(), 0.0f), std::max(reach.y - own.Height(), 0.0f)} / 2;
  return {own.min - more, own.max + more};
}

std::vector<MeshVertex> Graphic::Triangles() {
  std::vector<Vertex> quads;
  std::vector<MeshVertex> triangles;
  Build(quads);
  ApplyEffects(quads, triangles);
  return triangles;
}

bool Graphic::HasEffects() const { return object.Get<MeshEffect>(); }

void Graphic::ApplyEffects(std::span<const Vertex> quads, std::vector<MeshVertex>& triangles) const {
  for (size_t first = 0; first < quads.size(); first += 4) {
    // Two edges in a row of each triangle run along the quad's sides, which is how effects tell its axes.
    for (const int corner : {0, 3, 2, 2, 1, 0}) {
      const Vertex& lean = quads[first + corner];
      triangles.push_back({.position = lean.position, .color = lean.color, .uv = {Vec4{lean.uv.x, lean.uv.y}}});
    }
  }
  for (const auto& component : object.Components()) {
    if (auto* effect = dynamic_cast<MeshEffect*>(component.get()); effect && component->enabled) {
      effect->ModifyMesh(triangles);
    }
  }
}

}  // namespace engine
