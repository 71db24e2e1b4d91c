#include "engine/draw/face.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include <algorithm>
#include <utility>

#include "engine/content/assets.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/draw/texture.h"

namespace engine {

bool Face::Open() {
  lastUsed = scene.clock.Real();
  if (face || unreadable) return !unreadable;
  FT_Library started = nullptr;
  FT_Face read = nullptr;
  if (FT_Init_FreeType(&started) == 0) library = {started, FT_Done_FreeType};
  const std::optional<std::string> path = scene.assets.Locate(settings.file);
  if (library && path && FT_New_Face(started, path->c_str(), settings.index, &read) == 0) face = {read, FT_Done_Face};
  if (face && !FT_IS_SCALABLE(face) && !FT_HAS_FIXED_SIZES(face)) face.reset();
  unreadable = !face;
  if (unreadable) scene.log.Warning(Format("The font {0} can't be read", settings.file));
  watching = scene.stepEnding.On([this] { CloseIfResting(); });
  return !unreadable;
}

void Face::CloseIfResting() {
  if (scene.clock.Real() - lastUsed < kMaxRest) return;
  face.reset();
  library.reset();
  watching.End();
}

unsigned Face::IndexOf(char32_t code) {
  if (static_cast<int>(code) > settings.last) return 0;
  return Open() ? FT_Get_Char_Index(face.get(), code) : 0;
}

float Face::Advance(unsigned index) {
  if (!Open()) return 0;
  if (!FT_IS_SCALABLE(face)) return static_cast<float>(face->available_sizes->width) / face->available_sizes->height;
  FT_Fixed units = 0;
  FT_Get_Advance(face.get(), index, FT_LOAD_NO_SCALE, &units);
  return static_cast<float>(units) / face->units_per_EM;
}

Face::Shape Face::Render(unsigned index, int pixelsPerEm) {
  if (!Open()) return {};
  FT_Set_Pixel_Sizes(face.get(), 0, pixelsPerEm);
  if (FT_Load_Glyph(face.get(), index, FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0) return {};
  const FT_Bitmap& drawn = face->glyph->bitmap;
  const int rows = drawn.rows;
  Shape shape{Bitmap(drawn.width, rows, 1), face->glyph->bitmap_left, face->glyph->bitmap_top - rows};
  for (int row = 0; row < rows && drawn.width > 0; ++row) {
    std::copy_n(drawn.buffer + row * drawn.pitch, drawn.width, shape.coverage.At(0, rows - 1 - row));
  }
  return shape;
}

PictureRef Face::PictureOf(unsigned index) {
  if (!Open() || FT_IS_SCALABLE(face)) return nullptr;
  const FT_Bitmap_Size& size = *face->available_sizes;
  auto page = std::make_shared<Texture>(Texture::Kind::Page, size.width, size.height);
  page->load = [this, index](std::span<uint8_t> pixels) { Paint(index, pixels); };
  scene.stage.pages.Add(settings.file, page);
  return std::make_shared<Picture>(Picture{.texture = std::move(page), .size = ToVec2(size.width, size.height)});
}

void Face::Paint(unsigned index, std::span<uint8_t> pixels) {
  std::ranges::fill(pixels, 0);
  if (!Open() || FT_Select_Size(face.get(), 0) != 0) return;
  if (FT_Load_Glyph(face.get(), index, FT_LOAD_COLOR) != 0) return;
  const FT_Bitmap& drawn = face->glyph->bitmap;
  const size_t row = size_t{4} * drawn.width;
  if (drawn.pixel_mode != FT_PIXEL_MODE_BGRA || row * drawn.rows != pixels.size()) return;
  for (unsigned y = 0; y < drawn.rows; ++y)
    std::copy_n(drawn.buffer + y * row, row, &pixels[pixels.size() - (y + 1) * row]);
  for (size_t i = 0; i < pixels.size(); i += 4) std::swap(pixels[i], pixels[i + 2]);
}

}  // namespace engine
