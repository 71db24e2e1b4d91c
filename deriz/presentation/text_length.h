#pragma once

namespace engine {
class Text;
}

namespace deriz {

// The sum of its characters' advances at its full font size, as if they stood in one line.
float CountTextPixelLength(const engine::Text& text);

}  // namespace deriz
