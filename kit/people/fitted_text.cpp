#include "kit/people/fitted_text.h"

#include <algorithm>

#include "engine/ui/text.h"

namespace game {

constexpr size_t kMaxLineLength = 80;

std::string PlainWords(std::string_view words, size_t longest) {
  std::u32string codes = engine::DecodeUtf8(words);
  if (codes.size() > longest) codes.replace(longest, codes.npos, U"...");
  for (char32_t& code : codes) code = std::max(code, U' ');
  return engine::EncodeUtf8(codes);
}

void ShowOneLine(engine::Text& text, std::string_view words) {
  const float room = text.GetRect().Width();
  const auto tryLength = [&](size_t length) {
    text.SetText(PlainWords(words, length));
    return room <= 0 || text.PreferredWidth() * text.Style().shrink <= room;
  };

  size_t fits = 0, tooLong = kMaxLineLength;
  if (tryLength(tooLong)) return;
  while (fits + 1 < tooLong) {
    const size_t middle = (fits + tooLong) / 2;
    (tryLength(middle) ? fits : tooLong) = middle;
  }
  tryLength(fits);
}

}  // namespace game
