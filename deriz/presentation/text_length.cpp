#include "deriz/presentation/text_length.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"

namespace deriz {

float CountTextPixelLength(const engine::Text& text) {
  engine::Font& font = text.scene.stage.fonts.Get(text.FontPath());
  float ems = 0;
  for (const char32_t code : engine::DecodeUtf8(text.GetText())) {
    if (code != U'\n') ems += font.GlyphOf(code).advance;
  }
  return ems * text.FontSize();
}

}  // namespace deriz
