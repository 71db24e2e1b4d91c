#pragma once

#include <cstdint>
#include <vector>

#include "tools/pictures/text_files.h"

namespace pictures {

// Colour is not multiplied by alpha.
struct Texel {
  uint8_t red = 0, green = 0, blue = 0, alpha = 0;

  bool operator==(const Texel&) const = default;
};

class Bitmap {
 public:
  Bitmap(int width, int height);
  static Bitmap Read(const Path& png);

  // The bytes of a page's file, which the game hands to the graphics processor as they are once it has unpacked them:
  // texels multiplied by alpha, the lowest row first, in Zstandard's format.
  std::string Packed() const;

  Texel& At(int x, int y) { return texels[y * width + x]; }
  const Texel& At(int x, int y) const { return texels[y * width + x]; }
  bool Opaque() const;

  // Copies `picture` to (left, top) and repeats its outermost texels `margin` times on every side.
  void Paste(const Bitmap& picture, int left, int top, int margin);

  const int width;
  const int height;

 private:
  std::vector<Texel> texels;
};

}  // namespace pictures
