#include "tools/pictures/bitmap.h"

#include <png.h>

#include <algorithm>

namespace pictures {
namespace {

png_image NewImage() {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  return image;
}

void Check(int succeeded, const png_image& image, const Path& png) {
  if (!succeeded) throw std::runtime_error(png.string() + ": " + image.message);
}

Texel MostVisibleAround(const Bitmap& bitmap, int x, int y) {
  Texel best;
  for (int v = std::max(y - 1, 0); v <= std::min(y + 1, bitmap.height - 1); ++v) {
    for (int u = std::max(x - 1, 0); u <= std::min(x + 1, bitmap.width - 1); ++u) {
      if (bitmap.At(u, v).alpha > best.alpha) best = bitmap.At(u, v);
    }
  }
  return best;
}

}  // namespace

Bitmap::Bitmap(int width, int height) : width(width), height(height), texels(width * height) {}

Bitmap Bitmap::Read(const Path& png) {
  png_image image = NewImage();
  Check(png_image_begin_read_from_file(&image, png.c_str()), image, png);
  image.format = PNG_FORMAT_RGBA;
  Bitmap bitmap(static_cast<int>(image.width), static_cast<int>(image.height));
  Check(png_image_finish_read(&image, nullptr, bitmap.texels.data(), 0, nullptr), image, png);
  return bitmap;
}

void Bitmap::Write(const Path& png) const {
  png_image image = NewImage();
  image.width = width;
  image.height = height;
  image.format = PNG_FORMAT_RGBA;
  image.flags = PNG_IMAGE_FLAG_FAST;
  const Path draft = DraftOf(png);
  Check(png_image_write_to_file(&image, draft.c_str(), 0, texels.data(), 0, nullptr), image, png);
  rename(draft, png);
}

bool Bitmap::Opaque() const {
  return std::ranges::all_of(texels, [](const Texel& texel) { return texel.alpha == 255; });
}

void Bitmap::BleedColour() {
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      if (At(x, y).alpha != 0) continue;
      const Texel near = MostVisibleAround(*this, x, y);
      At(x, y) = {near.red, near.green, near.blue, 0};
    }
  }
}

void Bitmap::Paste(const Bitmap& picture, int left, int top, int margin) {
  for (int y = -margin; y < picture.height + margin; ++y) {
    for (int x = -margin; x < picture.width + margin; ++x) {
      At(left + x, top + y) = picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
    }
  }
}

}  // namespace pictures
