#pragma once

#include <functional>
#include <memory>
#include <span>

#include "engine/draw/bitmap.h"

namespace engine {

// Pixels for the graphics processor. A texture gets there when it is first drawn, so headless it is only a size.
// It must not outlive the renderer that has drawn it.
struct Texture {
  enum class Kind {
    Page,    // pictures side by side
    Tiled,   // one picture that repeats
    Glyphs,  // one channel of distances, filled as characters are met
    Target,  // drawn into by a camera before it is shown
  };
  // The renderer's side of the texture.
  struct Storage {
    virtual ~Storage() = default;
    bool hasSmallerCopies = false;
  };

  Texture(Kind kind, int width, int height) : kind(kind), width(width), height(height) {}

  const Kind kind;
  const int width;
  const int height;
  // Pages and tiles: fills in their pixels, the lowest row first, multiplied by alpha.
  std::function<void(std::span<uint8_t> pixels)> load;

  // Glyphs: small bitmaps that wait to be copied in.
  struct Patch {
    int x, y;
    Bitmap pixels;
  };
  std::vector<Patch> patches;

  std::unique_ptr<Storage> storage;
  bool used = false;  // set by the renderer, cleared by whoever wants to know
};

}  // namespace engine
