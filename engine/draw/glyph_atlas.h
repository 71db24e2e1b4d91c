#pragma once

#include "engine/draw/texture.h"

namespace engine {

struct Glyph;

// One texture with the distance fields of the glyphs that have been drawn. When it is full, it starts anew.
class GlyphAtlas {
 public:
  static constexpr int kTexelsPerEm = 64;

  void BeginFrame();
  // Gives the glyph its `place` and `uv`. False if there is nothing to draw: a space, or no room until the next frame.
  bool Prepare(Glyph& glyph);

  Texture texture{Texture::Kind::Glyphs, kSide, kSide};

 private:
  static constexpr int kSide = 2048;

  int edition = 1;
  int shelfX = 0, shelfY = 0, shelfHeight = 0;
  bool full = false;
};

}  // namespace engine
