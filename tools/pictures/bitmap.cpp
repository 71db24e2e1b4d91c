#include "tools/pictures/bitmap.h"

#include <png.h>
#include <zstd.h>

#include <algorithm>
#include <span>

namespace pictures {
namespace {

constexpr int kCompression = 12;

png_image NewImage() {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  return image;
}

void Check(int succeeded, const png_image& image, const Path& png) {
  if (!succeeded) throw std::runtime_error(png.string() + ": " + image.message);
}

Texel MultipliedByAlpha(const Texel& texel) {
  const auto times = [&](uint8_t channel) { return static_cast<uint8_t>((channel * texel.alpha + 127) / 255); };
  return {times(texel.red), times(texel.green), times(texel.blue), texel.alpha};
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

std::string Bitmap::Packed() const {
  std::vector<Texel> upward;
  for (int y = height; y-- > 0;) {
    for (int x = 0; x < width; ++x) upward.push_back(MultipliedByAlpha(At(x, y)));
  }
  const std::span<const Texel> all(upward);
  std::string packed(ZSTD_compressBound(all.size_bytes()), '\0');
  packed.resize(ZSTD_compress(packed.data(), packed.size(), all.data(), all.size_bytes(), kCompression));
  return packed;
}

bool Bitmap::Opaque() const {
  return std::ranges::all_of(texels, [](const Texel& texel) { return texel.alpha == 255; });
}

void Bitmap::Paste(const Bitmap& picture, int left, int top, int margin) {
  for (int y = -margin; y < picture.height + margin; ++y) {
    for (int x = -margin; x < picture.width + margin; ++x) {
      At(left + x, top + y) = picture.At(std::clamp(x, 0, picture.width - 1), std::clamp(y, 0, picture.height - 1));
    }
  }
}

}  // namespace pictures
