#pragma once

#include "engine/draw/texture.h"

namespace engine {

struct Glyph;

// One texture with the distance fields of the glyphs that have been drawn. When it is full, it starts afresh, unless
// one frame wants nearly all that it holds: then a glyph that doesn't fit isn't drawn until less is shown.
class GlyphAtlas {
 public:
  static constexpr int kTexelsPerEm = 64;

  void BeginFrame();
  // Gives the glyph its `box` and `uv`. False if there is nothing to draw: a space, or no room.
  bool Prepare(Glyph& glyph);

  Texture texture{Texture::Kind::Glyphs, kSide, kSide};

 private:
  static constexpr int kSide = 2048;

  int edition = 1, frame = 1;
  int stored = 0, wanted = 0;  // glyphs with a place, and those that this frame draws
  int shelfX = 0, shelfY = 0, shelfHeight = 0;
  bool full = false;
};

}  // namespace engine
