#pragma once

#include <memory>

#include "engine/draw/renderer.h"

namespace engine {

// Draws without a display, for screenshots, tests and benchmarks. It costs nothing until something is drawn.
// Only one may draw at a time.
class OffscreenRenderer : public Renderer {
 public:
  OffscreenRenderer(int width, int height);
  ~OffscreenRenderer() override;

  bool Draws() const override { return true; }
  Vec2 PixelsOfView() const override;
  void Begin(Texture* target, Color clear) override;
  void Draw(const Batch& batch) override;
  Bitmap Capture() override;

 private:
  struct Surface;
  Renderer& Opened();

  int width, height;
  std::unique_ptr<Surface> surface;
};

}  // namespace engine
