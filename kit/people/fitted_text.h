#pragma once

#include <string>
#include <string_view>

namespace engine {
class Text;
}

namespace game {

// Words that another player chose, without line breaks and cut to this many characters.
std::string PlainWords(std::string_view words, size_t longest);

// Shows words that another player chose. What doesn't fit the text's rectangle even at its smallest size gives way to
// three dots.
void ShowOneLine(engine::Text& text, std::string_view words);

}  // namespace game
