#pragma once

#include <span>
#include <string>
#include <vector>

#include "deriz/words/enums.h"
#include "engine/core/object.h"
#include "engine/draw/material.h"
#include "engine/draw/picture.h"

namespace engine {
class Mesh;
}

namespace deriz {

// Lays a textured strip along a path, as the mesh of its object. The strip is as wide as its texture and the texture
// runs along it, at 100 pixels to the unit. Normals are data for the shader. If the texture or the path is missing,
// the mesh stays as it was.
class EliminateLineMesh : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("material", materialPath), f("path", pointPaths), f("widthScale", widthScale);
    f("sortingLayerName", sortingLayerName), f("sortingOrder", sortingOrder);
  }
  void Create() override;

  // For a path along rows and columns that has a point at each end and each turn. The mesh gets a copy of the material,
  // which knows the strip's length.
  void CreateHorizonVerticalLineMesh();  // through the local positions of `path`
  void CreateHorizonVerticalLineMesh(float textureWidth, float textureHeight, float widthScale,
                                     std::span<const engine::Vec2> path);

  // For any path. The normals say how much each segment bends, alternately in x and in y: 0.5 is straight on.
  void CreateMesh(const engine::MaterialRef& material, float widthScale);  // through the world positions of `path`
  void CreateMesh(const engine::Picture* texture, float widthScale, std::span<const engine::Vec2> path);

  // The nearest of the four directions. Of two that are equally near, it is the horizontal one.
  static EliminateDirection PointToPointDirection(engine::Vec2 fromPoint, engine::Vec2 toPoint);

  engine::MaterialRef material;
  std::vector<engine::Ref<engine::Object>> path;
  float widthScale = 1;
  std::string sortingLayerName = "EItemMiddle";
  int sortingOrder = 0;

 private:
  std::vector<engine::Vec2> Points(engine::Vec3 (engine::Object::*positionOf)() const) const;
  bool HasEnoughPoints(std::span<const engine::Vec2> points) const;
  engine::Mesh& EmptyMesh();

  std::string materialPath;
  std::vector<std::string> pointPaths;
};

}  // namespace deriz
