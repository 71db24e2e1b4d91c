#pragma once

#include <vector>

#include "engine/draw/drawable.h"
#include "engine/draw/vertex.h"
#include "engine/ui/rect.h"

namespace engine {

// A component beside an image or a text that changes its triangles, three vertices each, whenever they are built.
// For a text, it gets only the letters, not the outline that the text's style lays beneath them.
class MeshEffect {
 public:
  virtual void ModifyMesh(std::vector<MeshVertex>& triangles) = 0;

 protected:
  ~MeshEffect() = default;
};

// An image or a text: it fills its object's rectangle, which it adds if there is none, and can take touches.
class Graphic : public Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("touchable", touchable), f("reach", reach); }
  void Create() override;

  Rect& GetRect() const { return Rect::Of(object); }
  bool BelongsToCanvas() const override { return true; }
  // Its rectangle, grown to `reach`.
  Box TouchArea() const;
  // Its triangles as they are drawn, with every effect.
  std::vector<MeshVertex> Triangles();

  bool touchable = true;
  Vec2 reach;  // the least size of the area that takes touches

 protected:
  virtual void Build(std::vector<Vertex>& quads) = 0;
  bool HasEffects() const;
  void ApplyEffects(std::span<const Vertex> quads, std::vector<MeshVertex>& triangles) const;
};

}  // namespace engine
