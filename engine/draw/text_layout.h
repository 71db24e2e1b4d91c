#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/geometry.h"

namespace engine {

class Font;
struct Glyph;

// A byte that isn't UTF-8 becomes U+FFFD, and so does a truncated character.
std::u32string DecodeUtf8(std::string_view text);
std::string EncodeUtf8(std::u32string_view text);

// Breaks a text into lines and gives each character its position.
class TextLayout {
 public:
  struct Frame {
    Vec2 room;           // a width of 0 or less doesn't limit the lines
    Vec2 alignment;      // 0, 0 is the lower left, 1, 1 the upper right
    float size = 0;      // of the letters
    float smallest = 0;  // down to which they may shrink to fit the room
    float lineHeight = 1.2f;
    bool wraps = true;

    bool operator==(const Frame&) const = default;
  };
  struct Character {
    char32_t code;
    Glyph* glyph;  // none for a line break
    Vec2 cursor;   // the top of its line at its left edge, counted from the point at which the text is aligned
  };

  void SetText(std::string_view text, Font& font);
  void Arrange(const Frame& frame);

  // These measure at the frame's full size, and don't change the arrangement.
  float UnwrappedWidth(float size) const;
  float WrappedHeight(const Frame& frame) const;

  std::span<const Character> Characters() const { return characters; }
  Vec2 EndCursor() const { return endCursor; }
  const Box& Reach() const { return reach; }  // holds every cursor, and the point at which the text is aligned
  float Size() const { return shownSize; }    // after shrinking

 private:
  // In ems. `end` is where the next line begins; spaces and the break before it don't count for the width.
  struct Line {
    size_t end;
    float width;
  };

  Line NextLine(size_t begin, float room, bool splitsWords) const;
  bool MayBreakBefore(size_t index) const;
  template <class Visit>
  int ForEachLine(float room, bool splitsWords, Visit visit) const;
  bool Fits(const Frame& frame, float size) const;

  std::vector<Character> characters;
  Vec2 endCursor;
  Box reach;
  float shownSize = 0;
};

}  // namespace engine
