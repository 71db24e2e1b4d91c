#pragma once

#include <array>
#include <memory>

#include "engine/draw/renderer.h"
#include "engine/draw/texture.h"

namespace engine {

// Where pages are unpacked on their way to the graphics processor. Fresh memory costs as much as the unpacking, so all
// pages of one frame share it.
class PageRoom {
 public:
  // The bytes are uninitialised.
  std::span<uint8_t> For(size_t count) {
    if (size < count) bytes = std::make_unique_for_overwrite<uint8_t[]>(size = count);
    return {bytes.get(), count};
  }

 private:
  std::unique_ptr<uint8_t[]> bytes;
  size_t size = 0;
};

// Draws with OpenGL ES 3, in a context that is current for as long as it lives.
class GlRenderer : public Renderer {
 public:
  // Where the screen lies in a framebuffer.
  struct View {
    unsigned framebuffer = 0;
    int x = 0, y = 0, width = 0, height = 0;
  };

  explicit GlRenderer(int screenWidth);
  ~GlRenderer() override;

  void ShowScreenIn(View area) { screen = area; }
  View ViewOf(Texture& target);

  bool Draws() const override { return true; }
  Vec2 PixelsOfView() const override { return ToVec2(view.width, view.height); }
  void Begin(Texture* target, Color clear) override;
  void Draw(const Batch& batch) override;
  Bitmap Capture() override;

 private:
  struct Program;
  struct Stream {
    unsigned layout = 0, buffer = 0;
  };

  Program& Use(Shader shader);
  void SetValues(const Program& program, const Batch& batch);
  void Clip(const std::optional<Box>& clip) const;

  int screenWidth;
  View screen, view;
  Stream quads, triangles;
  unsigned quadCorners = 0;
  Texture white, blank;
  PageRoom pageRoom;
  std::array<std::unique_ptr<Program>, kShaderCount> programs;
};

}  // namespace engine
