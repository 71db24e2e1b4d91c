#include "social/widgets/fitted_text.h"

#include <algorithm>
#include <string>

#include "engine/ui/text.h"

namespace game {

constexpr size_t kLongestLine = 80;

void ShowOneLine(engine::Text& text, std::string_view words) {
  std::u32string codes = engine::DecodeUtf8(words);
  std::ranges::replace_if(
      codes, [](char32_t code) { return code < ' '; }, ' ');
  const float room = text.GetRect().Width();
  const auto tryLength = [&](size_t length) {
    text.SetText(engine::EncodeUtf8(codes.substr(0, length)) + (length < codes.size() ? "..." : ""));
    return room <= 0 || text.PreferredWidth() * text.Style().shrink <= room;
  };

  size_t fits = 0, tooLong = std::min(codes.size(), kLongestLine);
  if (tryLength(tooLong)) return;
  while (fits + 1 < tooLong) {
    const size_t middle = (fits + tooLong) / 2;
    (tryLength(middle) ? fits : tooLong) = middle;
  }
  tryLength(fits);
}

}  // namespace game
