#include "deriz/presentation/mesh_effects.h"

#include <algorithm>
#include <cmath>

#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/material.h"

namespace deriz {
namespace {

using engine::Box;
using engine::MeshVertex;
using engine::Vec2;

Vec2 PositionOf(const MeshVertex& vertex) { return vertex.position; }
Vec2 UvOf(const MeshVertex& vertex) { return {vertex.uv[0].x, vertex.uv[0].y}; }

Box BoundsOf(std::span<const MeshVertex> vertices, Vec2 (*pointOf)(const MeshVertex&)) {
  Box bounds{pointOf(vertices.front()), pointOf(vertices.front())};
  for (const MeshVertex& vertex : vertices) {
    const auto [x, y] = pointOf(vertex);
    bounds.min = {std::min(bounds.min.x, x), std::min(bounds.min.y, y)};
    bounds.max = {std::max(bounds.max.x, x), std::max(bounds.max.y, y)};
  }
  return bounds;
}

// A side of a triangle, in the plane and in the texture.
struct Edge {
  Edge(const MeshVertex& from, const MeshVertex& to)
      : offset(to.position - from.position), uvOffset(UvOf(to) - UvOf(from)) {}

  float Flatness() const { return std::abs(engine::Normalized(offset).x); }

  // How far the texture moves for one unit along the edge, taken the way that `axis` points.
  Vec2 UvPerUnit(Vec2 axis) const {
    const float length = engine::Length(offset);
    return length > 0 ? uvOffset / (engine::Dot(offset, axis) > 0 ? length : -length) : Vec2();
  }

  Vec2 offset, uvOffset;
};

void GrowTriangle(std::span<MeshVertex> corners, engine::Color color, float width) {
  const Vec2 centre = BoundsOf(corners, PositionOf).Centre();
  const Box uvBounds = BoundsOf(corners, UvOf);
  const Edge first(corners[0], corners[1]), second(corners[1], corners[2]);
  const bool firstIsLevel = first.Flatness() > second.Flatness();
  const Vec2 uvX = (firstIsLevel ? first : second).UvPerUnit({1, 0});
  const Vec2 uvY = (firstIsLevel ? second : first).UvPerUnit({0, 1});

  for (MeshVertex& corner : corners) {
    const Vec2 growth{corner.position.x > centre.x ? width : -width, corner.position.y > centre.y ? width : -width};
    const Vec2 uv = UvOf(corner) + uvX * growth.x + uvY * growth.y;
    corner.position += growth;
    corner.uv[0] = {uv.x, uv.y};
    corner.uv[1] = {uvBounds.min.x, uvBounds.min.y, uvBounds.max.x, uvBounds.max.y};
    corner.uv[3] = {color.r, color.g, color.b, color.a};
    corner.normal = {0, 0, width};
  }
}

}  // namespace

void OutlineExtension::InitOutline() {
  auto* graphic = object.Get<engine::Graphic>();
  if (!graphic) return;
  if (!graphic->material || graphic->material->shader != engine::Shader::Outline) {
    graphic->material = std::make_shared<engine::Material>(engine::Shader::Outline);
  }
  FixOutlineWidth();
}

void OutlineExtension::FixOutlineWidth() { fixedOutlineWidth = OutlineWidth * engine::PixelsPerCanvasUnit(scene); }

void OutlineExtension::ProcessVertices(std::span<MeshVertex> vertexList, engine::Color outlineColor,
                                       float outlineWidth) {
  for (size_t i = 0; i + 3 <= vertexList.size(); i += 3) {
    GrowTriangle(vertexList.subspan(i, 3), outlineColor, outlineWidth);
  }
}

void TextGradient::ModifyMesh(std::vector<MeshVertex>& vh) {
  if (direction == Direction::None || vh.size() < 3) return;
  const Box bounds = BoundsOf(vh, PositionOf);
  const Vec2 axis = direction == Direction::Horizon ? Vec2{1, 0} : Vec2{0, 1};
  const float extent = engine::Dot(bounds.Size(), axis);
  for (MeshVertex& vertex : vh) {
    const float share = extent > 0 ? engine::Dot(vertex.position - bounds.min, axis) / extent : 0;
    vertex.color = engine::Color32::From(gradientColor(share));
  }
}

std::span<const std::string_view> EnumNames(TextGradient::Direction) {
  static constexpr std::string_view kNames[] = {"None", "Horizon", "Vertical"};
  return kNames;
}

}  // namespace deriz
