#pragma once

#include <array>

#include "engine/draw/geometry.h"

namespace engine {

// A corner of a sprite or a glyph.
struct Vertex {
  Vec2 position;
  Color32 color;
  Vec2 uv;
  float growth = 0;  // glyphs: how many texels their edge moves outwards
};

// A corner of a mesh. Beyond the first two numbers of the first set, normal and sets are data for the shader.
struct MeshVertex {
  Vec2 position;
  Color32 color;
  Vec3 normal;
  std::array<Vec4, 4> uv{};
};

}  // namespace engine
