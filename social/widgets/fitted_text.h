#pragma once

#include <string_view>

namespace engine {
class Text;
}

namespace game {

// Shows words that another player chose. What doesn't fit the text's rectangle even at its smallest size gives way to
// three dots.
void ShowOneLine(engine::Text& text, std::string_view words);

}  // namespace game
