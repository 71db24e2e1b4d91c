#pragma once

#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/vertex.h"

namespace engine {

// Triangles made by the game. It shows its picture, or its material's "_MainTex"; the first texture coordinates run
// from 0 to 1 over that, and beyond for one that repeats.
class Mesh : public Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("quad", quad); }
  void Create() override;

  void Draw(Painter& painter) override;

  std::vector<MeshVertex> vertices;
  std::vector<int> triangles;  // three indices each; a triangle with one out of range is left out

 private:
  bool quad = false;  // begins as a square of one unit around its object
};

}  // namespace engine
