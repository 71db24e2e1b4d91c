#include "engine/draw/face.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_ADVANCES_H

#include <algorithm>

#include "engine/content/assets.h"
#include "engine/core/scene.h"

namespace engine {

bool Face::Open() {
  lastUsed = scene.clock.Real();
  if (face || unreadable) return !unreadable;
  FT_Library started = nullptr;
  FT_Face read = nullptr;
  if (FT_Init_FreeType(&started) == 0) library = {started, FT_Done_FreeType};
  const std::optional<std::string> path = scene.assets.Locate(settings.file);
  if (library && path && FT_New_Face(started, path->c_str(), settings.index, &read) == 0) face = {read, FT_Done_Face};
  if (face && !FT_IS_SCALABLE(face)) face.reset();
  unreadable = !face;
  if (unreadable) scene.log.Warning(Format("The font {0} can't be read", settings.file));
  watching = scene.stepEnding.On([this] { CloseIfResting(); });
  return !unreadable;
}

void Face::CloseIfResting() {
  if (scene.clock.Real() - lastUsed < kLongestRest) return;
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

}  // namespace engine
