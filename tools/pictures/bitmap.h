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
  void Write(const Path& png) const;

  Texel& At(int x, int y) { return texels[y * width + x]; }
  const Texel& At(int x, int y) const { return texels[y * width + x]; }
  bool Opaque() const;

  // Gives clear texels the colour of their visible neighbours, so that filtering draws no dark seam round a shape.
  void BleedColour();

  // Copies `picture` to (left, top) and repeats its outermost texels `margin` times on every side.
  void Paste(const Bitmap& picture, int left, int top, int margin);

  const int width;
  const int height;

 private:
  std::vector<Texel> texels;
};

}  // namespace pictures
