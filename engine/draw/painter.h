#pragma once

#include <vector>

#include "engine/draw/renderer.h"

namespace engine {

struct Branch;
class Material;
struct Picture;

// Takes the triangles of one object after another and hands them to the renderer in as few batches as it can: what
// looks alike is drawn together, even out of turn, unless something that came in between would be covered.
class Painter {
 public:
  Painter(Renderer& renderer, const Material& globals) : renderer(renderer), globals(globals) {}

  void SetView(const Affine& worldToView);
  // What follows belongs to an object of this branch and is given in its coordinates.
  void Enter(const Branch& branch, const Material* ownMaterial, bool adds);
  // Until the next `Enter`, coordinates are the world's.
  void UseWorld() { toView = worldToView; }
  void UseMaterial(const Material* value) { material = value; }

  // False if nothing of the box can be seen.
  bool Sees(Box box) const;

  // Without a picture, the triangles are plain white. Four vertices make a quad, three a triangle.
  void Draw(const Picture* picture, std::span<const Vertex> quads);
  void Draw(const Picture* picture, std::span<const MeshVertex> triangles);
  void DrawGlyphs(Texture& atlas, std::span<const Vertex> quads);
  void DrawGlyphs(Texture& atlas, std::span<const MeshVertex> triangles);
  void Flush();

  // Empty lists to build in, which keep their memory from frame to frame.
  std::vector<Vertex>& SpareQuads();
  std::vector<MeshVertex>& SpareTriangles();

 private:
  struct Pending {
    DrawState state;
    Affine toLocal;
    Box reach;  // in the view
    std::vector<Vertex> quads;
    std::vector<MeshVertex> triangles;  // or these
  };

  DrawState StateFor(Texture* texture, Shader usual) const;
  void Add(const DrawState& wanted, std::span<const Vertex> quads);
  void Add(const DrawState& wanted, std::span<const MeshVertex> triangles);
  template <class Corner>
  void Place(const DrawState& wanted, std::span<const Corner> corners, std::vector<Corner> Pending::*list, size_t max);
  Color32 Blended(Color32 color) const;

  Renderer& renderer;
  const Material& globals;
  Affine worldToView, toView;
  const Branch* branch = nullptr;
  const Material* material = nullptr;
  std::optional<Box> clip;
  bool additive = false;

  std::vector<Pending> batches;  // those beyond `pending` are empty and keep their memory
  size_t pending = 0;
  std::vector<Vertex> spareQuads;
  std::vector<MeshVertex> spareTriangles;
};

}  // namespace engine
