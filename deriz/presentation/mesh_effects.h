#pragma once

#include <span>
#include <vector>

#include "engine/core/component.h"
#include "engine/draw/vertex.h"
#include "engine/motion/curve.h"
#include "engine/ui/graphic.h"

// Components that change the triangles of the text or image beside them. The triangles are built again for every frame,
// so a changed setting shows at once.
namespace deriz {

// An outline that the shader draws. Every triangle grows to make room for it and carries what the shader must know: its
// own area of the texture in the second set of texture coordinates, the colour in the fourth, and the width in the
// normal's z.
class OutlineExtension : public engine::Component, public engine::MeshEffect {
 public:
  using Component::Component;
  void Fields(auto& f) { f("OutlineColor", OutlineColor), f("OutlineWidth", OutlineWidth); }

  void Start() override { InitOutline(); }
  void InitOutline();
  void FixOutlineWidth();
  void ModifyMesh(std::vector<engine::MeshVertex>& vh) override {
    ProcessVertices(vh, OutlineColor, fixedOutlineWidth);
  }

  static void ProcessVertices(std::span<engine::MeshVertex> vertexList, engine::Color outlineColor, float outlineWidth);

  engine::Color OutlineColor;
  float OutlineWidth = 0;       // in reference pixels; `FixOutlineWidth` applies a change
  float fixedOutlineWidth = 0;  // in the screen's
};

// Colours the whole text from its left to its right, or from its foot to its top.
class TextGradient : public engine::Component, public engine::MeshEffect {
 public:
  enum class Direction { None = 0, Horizon = 1, Vertical = 2 };

  using Component::Component;
  void Fields(auto& f) { f("direction", direction), f("gradientColor", gradientColor); }

  void ModifyMesh(std::vector<engine::MeshVertex>& vh) override;

  Direction direction = Direction::None;
  engine::Gradient gradientColor;
};

std::span<const std::string_view> EnumNames(TextGradient::Direction);

}  // namespace deriz
