#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Pixels in memory. The first row is the lowest, as everywhere in the engine.
struct Bitmap {
  int width = 0;
  int height = 0;
  int channels = 4;  // red, green, blue, alpha; or a single one
  std::vector<uint8_t> bytes;

  Bitmap() = default;
  Bitmap(int width, int height, int channels = 4)
      : width(width), height(height), channels(channels), bytes(static_cast<size_t>(width) * height * channels) {}

  uint8_t* At(int x, int y) { return &bytes[(static_cast<size_t>(y) * width + x) * channels]; }
  const uint8_t* At(int x, int y) const { return &bytes[(static_cast<size_t>(y) * width + x) * channels]; }

  void MultiplyByAlpha();
};

// Both throw std::runtime_error. Pictures wider or higher than 4096 are refused before they cost memory.
Bitmap DecodePng(std::string_view file);
void WritePng(const Bitmap& bitmap, const std::string& path);

}  // namespace engine
