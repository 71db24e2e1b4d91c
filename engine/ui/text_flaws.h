#pragma once

#include <string_view>

namespace engine {

class Text;

// For tests and tools: "split" inside a word, "too wide" or "too high" for its rectangle, or "too small" to read.
// Without a rectangle it may be as wide as the screen. Empty if nothing is wrong with it.
std::string_view FlawOf(Text& text);

}  // namespace engine
