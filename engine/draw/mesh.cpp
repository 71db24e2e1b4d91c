#include "engine/draw/mesh.h"

#include "engine/draw/painter.h"

namespace engine {

void Mesh::Create() {
  Drawable::Create();
  if (!quad) return;
  for (const Vec2 corner : Box{{0, 0}, {1, 1}}.Corners()) {
    vertices.push_back({.position = corner - Vec2{0.5f, 0.5f}, .uv = {Vec4{corner.x, corner.y}}});
  }
  triangles = {0, 1, 2, 0, 2, 3};
}

void Mesh::Draw(Painter& painter) {
  const Picture* shown = Shown();
  std::vector<MeshVertex>& corners = painter.SpareTriangles();
  for (size_t first = 0; first + 3 <= triangles.size(); first += 3) {
    const std::span<const int> triangle(&triangles[first], 3);
    if (std::ranges::any_of(triangle, [&](int index) { return index < 0 || index >= std::ssize(vertices); })) continue;
    for (const int index : triangle) {
      MeshVertex& corner = corners.emplace_back(vertices[index]);
      corner.color = Color32::From(corner.color.ToColor() * color);
      if (!shown) continue;
      const Vec2 onPage = shown->uv.At({corner.uv[0].x, corner.uv[0].y});
      corner.uv[0].x = onPage.x;
      corner.uv[0].y = onPage.y;
    }
  }
  painter.Draw(shown, corners);
}

}  // namespace engine
