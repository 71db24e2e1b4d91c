#include "engine/draw/bitmap.h"

#include <png.h>

#include <stdexcept>

namespace engine {
namespace {

constexpr png_uint_32 kMaxSide = 4096;

struct Png : png_image {
  Png() : png_image{} { version = PNG_IMAGE_VERSION; }
  ~Png() { png_image_free(this); }
  // A negative stride makes libpng begin with the lowest row.
  int UpwardStride() const { return -static_cast<int>(width) * 4; }
};

}  // namespace

void Bitmap::MultiplyByAlpha() {
  for (size_t at = 0; at + 3 < bytes.size(); at += 4) {
    const unsigned alpha = bytes[at + 3];
    if (alpha == 255) continue;
    for (size_t channel = at; channel < at + 3; ++channel) bytes[channel] = (bytes[channel] * alpha + 127) / 255;
  }
}

Bitmap DecodePng(std::string_view file) {
  Png png;
  if (!png_image_begin_read_from_memory(&png, file.data(), file.size())) throw std::runtime_error(png.message);
  if (png.width > kMaxSide || png.height > kMaxSide) throw std::runtime_error("the picture is too large");
  png.format = PNG_FORMAT_RGBA;
  Bitmap bitmap(png.width, png.height);
  if (!png_image_finish_read(&png, nullptr, bitmap.bytes.data(), png.UpwardStride(), nullptr)) {
    throw std::runtime_error(png.message);
  }
  return bitmap;
}

void WritePng(const Bitmap& bitmap, const std::string& path) {
  Png png;
  png.width = bitmap.width;
  png.height = bitmap.height;
  png.format = PNG_FORMAT_RGBA;
  png.flags = PNG_IMAGE_FLAG_FAST;
  if (!png_image_write_to_file(&png, path.c_str(), 0, bitmap.bytes.data(), png.UpwardStride(), nullptr)) {
    throw std::runtime_error(path + ": " + png.message);
  }
}

}  // namespace engine
