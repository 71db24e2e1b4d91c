#include "engine/draw/offscreen_renderer.h"

#include "engine/draw/gl_context.h"
#include "engine/draw/gl_renderer.h"

namespace engine {

struct OffscreenRenderer::Surface {
  Surface(int width, int height) : renderer(width), screen(Texture::Kind::Target, width, height) {
    renderer.ShowScreenIn(renderer.ViewOf(screen));
  }

  GlContext context;
  GlRenderer renderer;
  Texture screen;
};

OffscreenRenderer::OffscreenRenderer(int width, int height) : width(width), height(height) {}

OffscreenRenderer::~OffscreenRenderer() = default;

Vec2 OffscreenRenderer::PixelsOfView() const { return surface ? surface->renderer.PixelsOfView() : Vec2{}; }

void OffscreenRenderer::Begin(Texture* target, Color clear) { Opened().Begin(target, clear); }

void OffscreenRenderer::Draw(const Batch& batch) { Opened().Draw(batch); }

Bitmap OffscreenRenderer::Capture() { return Opened().Capture(); }

Renderer& OffscreenRenderer::Opened() {
  if (!surface) surface = std::make_unique<Surface>(width, height);
  return surface->renderer;
}

}  // namespace engine
