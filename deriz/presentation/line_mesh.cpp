#include "deriz/presentation/line_mesh.h"

#include <cmath>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"
#include "engine/draw/mesh.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr Vec2 kUnitVectors[] = {{0, 1}, {0, -1}, {-1, 0}, {1, 0}};  // by direction

constexpr Vec2 LeftOf(Vec2 direction) { return {-direction.y, direction.x}; }

Vec2 DirectionOf(Vec2 from, Vec2 to) {
  return kUnitVectors[static_cast<int>(EliminateLineMesh::PointToPointDirection(from, to))];
}

// The measures of a strip, from the size of its texture.
struct Gauge {
  Gauge(Vec2 pixels, float widthScale)
      : halfWidth(pixels.x * widthScale / engine::kPixelsPerWorldUnit / 2),
        vPerUnit(engine::kPixelsPerWorldUnit / pixels.y),
        aspect(pixels.y / pixels.x) {}

  float halfWidth, vPerUnit, aspect;
};

// Returns the vertex's index.
int AddVertex(engine::Mesh& mesh, Vec2 position, Vec2 uv, Vec3 normal, Vec2 secondUv = {}) {
  mesh.vertices.push_back({position, {}, normal, {engine::Vec4{uv.x, uv.y}, engine::Vec4{secondUv.x, secondUv.y}}});
  return static_cast<int>(mesh.vertices.size()) - 1;
}

void AddTriangle(engine::Mesh& mesh, int a, int b, int c) { mesh.triangles.insert(mesh.triangles.end(), {a, b, c}); }

// The quad lies between the pair of vertices at `from` and the next pair.
void AddQuad(engine::Mesh& mesh, int from) {
  AddTriangle(mesh, from + 1, from, from + 2);
  AddTriangle(mesh, from + 2, from + 3, from + 1);
}

// A straight part is a quad. The square round a turn is two triangles, of which one ends the part before and one begins
// the next; their normals tell the shader which is which, and which way the turn goes.
class GridStrip {
 public:
  GridStrip(engine::Mesh& mesh, Gauge gauge, std::span<const Vec2> path) : mesh(mesh), gauge(gauge) {
    start = Across(path[0], DirectionOf(path[0], path[1]));
    for (size_t i = 0; i + 1 < path.size(); ++i) {
      const Vec2 direction = DirectionOf(path[i], path[i + 1]);
      const bool isFirst = i == 0, isLast = i + 2 == path.size();
      if (!isFirst) LeaveTurn(path[i], DirectionOf(path[i - 1], path[i]), direction);

      const Pair end = Across(isLast ? path[i + 1] : path[i + 1] - direction * gauge.halfWidth, direction);
      const int body = AddPair(start, isFirst ? length : length + HalfWidthInV(), {gauge.aspect, 0, 0});
      length += engine::Distance(path[i], path[i + 1]) * gauge.vPerUnit;
      AddPair(end, isLast ? length : length - HalfWidthInV(), {gauge.aspect, 0, 0});
      AddQuad(mesh, body);

      if (!isLast) EnterTurn(end, path[i + 1], direction, DirectionOf(path[i + 1], path[i + 2]));
    }
  }

  float length = 0;  // in heights of the texture

 private:
  struct Pair {
    Vec2 left, right;
  };

  struct TurnCode {
    float kind = 0;
    float outerU = 0;
  };

  static constexpr TurnCode kIntoLeft{0.55f, 1}, kIntoRight{0.65f, 0}, kOutOfLeft{0.75f, 1}, kOutOfRight{0.85f, 0};

  float HalfWidthInV() const { return gauge.halfWidth * gauge.vPerUnit; }

  Pair Across(Vec2 point, Vec2 direction) const {
    return {point + LeftOf(direction) * gauge.halfWidth, point - LeftOf(direction) * gauge.halfWidth};
  }

  int AddPair(Pair pair, float v, Vec3 normal) {
    const int left = AddVertex(mesh, pair.left, {0, v}, normal);
    AddVertex(mesh, pair.right, {1, v}, normal);
    return left;
  }

  // At a point that isn't a turn, this function and the next use the values of the last turn.
  void EnterTurn(Pair end, Vec2 point, Vec2 in, Vec2 out) {
    if (const float side = engine::Cross(in, out); side != 0) {
      outerCorner = point + (in - out) * gauge.halfWidth;
      turn = side > 0 ? kIntoLeft : kIntoRight;
    }
    const Vec3 normal(gauge.aspect, length - HalfWidthInV(), turn.kind);
    const int left = AddPair(end, normal.y, normal);
    AddTriangle(mesh, left + 1, left, AddVertex(mesh, outerCorner, {turn.outerU, length + HalfWidthInV()}, normal));
  }

  void LeaveTurn(Vec2 point, Vec2 in, Vec2 out) {
    const float side = engine::Cross(in, out);
    if (side != 0) {
      start = Across(point + out * gauge.halfWidth, out);
      turn = side > 0 ? kOutOfLeft : kOutOfRight;
    }
    const Vec3 normal(gauge.aspect, length + HalfWidthInV(), turn.kind);
    const int left = AddPair(start, normal.y, normal);
    const Vec2 corner = side != 0 ? outerCorner : Vec2();
    AddTriangle(mesh, left, left + 1, AddVertex(mesh, corner, {turn.outerU, length - HalfWidthInV()}, normal));
  }

  engine::Mesh& mesh;
  const Gauge gauge;
  Pair start;
  Vec2 outerCorner;
  TurnCode turn;
};

// The direction halfway between those of the segments that meet at the point.
Vec2 HeadingAt(std::span<const Vec2> path, size_t k) {
  const Vec2 in = k > 0 ? engine::Normalized(path[k] - path[k - 1]) : Vec2();
  return k + 1 < path.size() ? in + engine::Normalized(path[k + 1] - path[k]) : in;
}

// Returns 0 for a half turn clockwise, 0.5 for straight on, and 1 for a half turn anticlockwise.
float Bend(Vec2 from, Vec2 to) {
  from = engine::Normalized(from);
  to = engine::Normalized(to);
  if (from == Vec2() || to == Vec2()) return 0.5f;
  return (std::atan2(engine::Cross(from, to), engine::Dot(from, to)) / engine::kPi + 1) / 2;
}

// A point belongs to two segments, so their bends are stored alternately in the normal's x and y.
void BuildFreeStrip(engine::Mesh& mesh, Gauge gauge, std::span<const Vec2> path) {
  float v = 0;
  for (size_t k = 0; k < path.size(); ++k) {
    const Vec2 heading = HeadingAt(path, k), side = engine::Normalized(LeftOf(heading)) * gauge.halfWidth;
    const auto number = static_cast<float>(k);
    if (k > 0) v += engine::Distance(path[k - 1], path[k]) * gauge.vPerUnit;
    const int left = AddVertex(mesh, path[k] + side, {0, v}, {0, 0, number}, {0, number});
    AddVertex(mesh, path[k] - side, {1, v}, {0, 0, number}, {1, number});
    if (k == 0) continue;

    AddQuad(mesh, left - 2);
    const float bend = Bend(HeadingAt(path, k - 1), heading);
    for (engine::MeshVertex& vertex : std::span(mesh.vertices).last(4)) {
      (k % 2 == 1 ? vertex.normal.x : vertex.normal.y) = bend;
    }
  }
}

}  // namespace

void EliminateLineMesh::Create() {
  if (!materialPath.empty()) material = scene.stage.materials.Get(materialPath);
  for (const std::string& point : pointPaths) path.emplace_back(object.Need(point));
}

void EliminateLineMesh::CreateHorizonVerticalLineMesh() {
  if (!material) return scene.log.Warning("<color=orange>材质未设置，不生成</color>");
  const engine::Picture* texture = material->GetTexture(engine::kMainTexture);
  if (!texture) return scene.log.Warning("<color=orange>材质图片未设置，不生成</color>");
  CreateHorizonVerticalLineMesh(texture->size.x, texture->size.y, widthScale, Points(&engine::Object::Position));
}

void EliminateLineMesh::CreateHorizonVerticalLineMesh(float textureWidth, float textureHeight, float widthScale,
                                                      std::span<const Vec2> path) {
  if (!HasEnoughPoints(path)) return;
  engine::Mesh& mesh = EmptyMesh();
  const float length = GridStrip(mesh, Gauge({textureWidth, textureHeight}, widthScale), path).length;
  mesh.sortingLayer = sortingLayerName;
  mesh.order = sortingOrder;
  if (!material) return;

  // The pattern is shifted so that a whole repeat of it ends just where the end piece begins.
  const engine::Picture* end = material->GetTexture("_EndTex1");
  const float endHeight = end ? end->size.y / textureHeight : 0;
  const float rest = std::fmod(length - endHeight, 1.0f);
  mesh.material = material->Copy();
  mesh.material->Set("_HeightThreshold", length);
  mesh.material->Set("_EndTexUVHeight", endHeight);
  mesh.material->Set("_FillUVHeight", std::trunc(rest + 1) - rest);
}

void EliminateLineMesh::CreateMesh(const engine::MaterialRef& material, float widthScale) {
  const engine::Picture* texture = material ? material->GetTexture(engine::kMainTexture) : nullptr;
  if (texture && !path.empty()) CreateMesh(texture, widthScale, Points(&engine::Object::World));
}

void EliminateLineMesh::CreateMesh(const engine::Picture* texture, float widthScale, std::span<const Vec2> path) {
  if (!HasEnoughPoints(path)) return;
  if (!material) return scene.log.Warning("<color=orange>材质未设置，不生成Mesh</color>");
  if (!texture) return scene.log.Warning("<color=orange>图片未设置，不生成Mesh</color>");
  engine::Mesh& mesh = EmptyMesh();
  BuildFreeStrip(mesh, Gauge(texture->size, widthScale), path);
  mesh.material = material;
}

EliminateDirection EliminateLineMesh::PointToPointDirection(Vec2 fromPoint, Vec2 toPoint) {
  const auto [dx, dy] = toPoint - fromPoint;
  if (std::abs(dy) > std::abs(dx)) return dy > 0 ? EliminateDirection::Up : EliminateDirection::Down;
  return dx > 0 ? EliminateDirection::Right : EliminateDirection::Left;
}

std::vector<Vec2> EliminateLineMesh::Points(Vec3 (engine::Object::*positionOf)() const) const {
  std::vector<Vec2> points;
  for (const engine::Ref<engine::Object>& point : path) {
    if (point) points.push_back((*point.*positionOf)().XY());
  }
  return points;
}

bool EliminateLineMesh::HasEnoughPoints(std::span<const Vec2> points) const {
  if (points.size() >= 2) return true;
  scene.log.Warning(
      engine::Format("<color=orange>路径点设置过少，不生成Mesh，至少2个，现在数量为{0}</color>", points.size()));
  return false;
}

engine::Mesh& EliminateLineMesh::EmptyMesh() {
  auto* mesh = object.Get<engine::Mesh>();
  if (!mesh) return object.Add<engine::Mesh>();
  mesh->vertices.clear();
  mesh->triangles.clear();
  return *mesh;
}

}  // namespace deriz
