#include "engine/ui/text_flaws.h"

#include <algorithm>
#include <cctype>

#include "engine/core/scene.h"
#include "engine/draw/font.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"

namespace engine {
namespace {

// In pixels of the reference screen.
constexpr float kMinFontSize = 15;
constexpr float kTolerance = 3;
constexpr float kScreenWidth = 720;

// The lines of a text as they stand.
struct Setting {
  Box extent;  // in its own space
  int lines = 0;
  bool splitsAWord = false;
};

// Whether it is a letter of a script that puts spaces between words.
bool IsLetter(char32_t code) {
  return code < 0x80 ? std::isalpha(static_cast<int>(code)) : code > 0xBF && code < 0x500;
}

// A longer run of letters, as in a line of the log, isn't a word.
bool IsInsideAWord(std::u32string_view codes, size_t index) {
  constexpr size_t kMaxWordLength = 40;
  const size_t begin = codes.rfind(' ', index) + 1, end = std::min(codes.find(' ', index), codes.size());
  return IsLetter(codes[index - 1]) && IsLetter(codes[index]) && end - begin <= kMaxWordLength;
}

Setting SettingOf(Text& text) {
  Font& font = text.object.scene.stage.fonts.Get(text.FontPath());
  const std::u32string codes = DecodeUtf8(text.GetText());
  const Vec2 origin = text.GetRect().Local().At(text.Alignment());
  const float size = text.ShownSize();
  Setting setting;
  Box& extent = setting.extent;
  for (int i = 0; i < std::ssize(codes); ++i) {
    if (codes[i] <= ' ') continue;
    const Vec2 pen = origin + text.Cursor(i);
    const Box letter{pen - Vec2(0, size * text.Style().lineHeight),
                     pen + Vec2(font.GlyphOf(codes[i]).advance * size, 0)};
    if (setting.lines == 0) {
      extent = letter;
      setting.lines = 1;
    }
    if (letter.min.y < extent.min.y) {
      ++setting.lines;
      setting.splitsAWord |= IsInsideAWord(codes, i);
    }
    extent = {{std::min(extent.min.x, letter.min.x), letter.min.y},
              {std::max(extent.max.x, letter.max.x), extent.max.y}};
  }
  return setting;
}

}  // namespace

std::string_view FlawOf(Text& text) {
  const auto [extent, lines, splitsAWord] = SettingOf(text);
  const Vec2 room = text.GetRect().Size();
  if (splitsAWord) return "split";
  if (extent.Width() > (room.x > 0 ? room.x : kScreenWidth) + kTolerance) return "too wide";
  if (room.y > 0 && lines > 1 && extent.Height() > room.y + kTolerance) return "too high";
  if (text.ShownSize() < kMinFontSize) return "too small";
  return "";
}

}  // namespace engine
