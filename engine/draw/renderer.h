#pragma once

#include <optional>
#include <span>

#include "engine/draw/bitmap.h"
#include "engine/draw/geometry.h"
#include "engine/draw/shaders.h"
#include "engine/draw/vertex.h"

namespace engine {

class Material;
struct Texture;

inline constexpr Box kWholeView{{-1, -1}, {1, 1}};

// What triangles must have in common to be drawn by one call. Coordinates are those of the view.
struct DrawState {
  Shader shader = Shader::Plain;
  Texture* texture = nullptr;
  const Material* material = nullptr;
  bool opaque = false;  // nothing beneath shows through, so nothing needs blending
  std::optional<Box> clip;
  const void* localTo = nullptr;  // the drawn object, where the shader reads its coordinates
  bool shrinks = false;           // shows more than two texels to a pixel both ways, and would flicker without mipmaps

  bool operator==(const DrawState&) const = default;
};

struct Batch {
  const DrawState& state;
  const Material& globals;  // values for the names that the material lacks
  Affine toLocal;
  std::span<const Vertex> quads;  // four corners each; or
  std::span<const MeshVertex> triangles;
};

// The graphics processor, or what stands in for it.
class Renderer {
 public:
  static constexpr size_t kMaxQuads = 4096;  // in one batch

  virtual ~Renderer() = default;

  // False where no picture is ever wanted: the scene then doesn't even gather what it would draw.
  virtual bool Draws() const = 0;
  // The width and height of the last `Begin`'s target.
  virtual Vec2 PixelsOfView() const = 0;
  // Clears the texture, or the screen if there is none, and sends the following batches there.
  virtual void Begin(Texture* target, Color clear) = 0;
  virtual void Draw(const Batch& batch) = 0;
  // The pixels of the last `Begin`'s target.
  virtual Bitmap Capture() = 0;
};

class NullRenderer : public Renderer {
 public:
  bool Draws() const override { return false; }
  Vec2 PixelsOfView() const override { return {}; }
  void Begin(Texture*, Color) override {}
  void Draw(const Batch&) override {}
  Bitmap Capture() override { return {}; }
};

}  // namespace engine
