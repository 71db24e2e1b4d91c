#include "engine/draw/text_layout.h"

#include <algorithm>
#include <bit>
#include <cmath>

#include "engine/draw/font.h"

namespace engine {
namespace {

constexpr char32_t kReplacement = 0xFFFD;
constexpr float kShrinkStep = 0.96f;
constexpr float kBalanceStep = 0.25f;  // ems
constexpr float kSlack = 0.001f;       // ems; a text must fit into the width that was measured for it

// Marks and small kana that may not begin a line, and brackets that may not end one.
constexpr std::u32string_view kClosing =
    U"、。，．！？：；）」』】》〉…—ー・ぁぃぅぇぉっゃゅょァィゥェォッャュョ,.!?:;)%";
constexpr std::u32string_view kPauses = U"、。，！？：,.!?:";
constexpr std::u32string_view kOpening = U"（「『【《〈(";

bool IsChineseOrJapanese(char32_t code) {
  return (code >= 0x2E80 && code <= 0x30FF) || (code >= 0x3400 && code <= 0x9FFF) ||
         (code >= 0xF900 && code <= 0xFAFF) || (code >= 0xFF00 && code <= 0xFFEF) ||
         (code >= 0x20000 && code <= 0x3FFFF);
}

bool IsPause(char32_t code) { return kPauses.find(code) != kPauses.npos; }

bool IsIdeograph(char32_t code) { return code >= 0x4E00 && code <= 0x9FFF; }

// A run of these is one word.
bool IsKatakana(char32_t code) { return code >= 0x30A1 && code <= 0x30FC && code != U'・'; }

// These mostly end a word or follow one, so a phrase seldom begins with them.
bool IsHiragana(char32_t code) { return code >= 0x3041 && code <= 0x3096; }

float AdvanceOf(const TextLayout::Character& character) { return character.glyph ? character.glyph->advance : 0; }

float RoomInEms(const TextLayout::Frame& frame, float size) {
  return frame.wraps && frame.room.x > 0 ? frame.room.x / size + kSlack : INFINITY;
}

// How a text breaks into lines at some width.
struct Breaking {
  int lines = 0;   // none if a word sticks out
  int pauses = 0;  // lines that end with a sentence or a clause
};

// Of the widths that need no more lines than this one, the one with the most pauses, and then the smallest: no word is
// left alone on the last line.
float Balanced(float room, auto breakingIn) {
  Breaking best = breakingIn(room);
  if (best.lines <= breakingIn(INFINITY).lines) return room;
  for (float tried = room - kBalanceStep; tried > 0; tried -= kBalanceStep) {
    const Breaking breaking = breakingIn(tried);
    if (breaking.lines != best.lines) break;
    if (breaking.pauses >= best.pauses) {
      best = breaking;
      room = tried;
    }
  }
  return room;
}

bool EndsInAPause(std::span<const TextLayout::Character> line) {
  while (!line.empty() && line.back().code == ' ') line = line.first(line.size() - 1);
  return !line.empty() && IsPause(line.back().code);
}

// In ems: the empty right side of a Chinese or Japanese mark that ends the line. Without it, a centred line looks
// centred.
float EmptyEnd(std::span<const TextLayout::Character> line) {
  while (!line.empty() && line.back().code <= ' ') line = line.first(line.size() - 1);
  return !line.empty() && IsPause(line.back().code) && IsChineseOrJapanese(line.back().code) ? 0.4f : 0;
}

// Between kana, a run of Chinese characters is a Japanese word.
bool IsInsideJapaneseWord(std::span<const TextLayout::Character> text, size_t index) {
  size_t first = index, last = index;
  while (first > 0 && IsIdeograph(text[first - 1].code)) --first;
  while (last < text.size() && IsIdeograph(text[last].code)) ++last;
  const auto isKana = [&](size_t i) {
    return i < text.size() && (IsHiragana(text[i].code) || IsKatakana(text[i].code));
  };
  return first < index && index < last && (isKana(first - 1) || isKana(last));
}

// A number or preposition of one character belongs to the word after it. But several in a row are emoji, or letters
// with blanks between them.
bool EndsInATinyWord(std::span<const TextLayout::Character> text) {
  if (text.size() < 2 || text.back().code != ' ') return false;
  if (text.size() > 6 && text[text.size() - 5].code == ' ' && text[text.size() - 7].code == ' ') return false;
  const char32_t last = text[text.size() - 2].code;
  return last >= '0' && kClosing.find(last) == kClosing.npos && (text.size() == 2 || text[text.size() - 3].code <= ' ');
}

// Joiners, marks of direction, variation selectors, skin tones and the frame of a key, which are never seen themselves.
bool IsUnseen(char32_t code) {
  return code == 0x61C || (code >= 0x200B && code <= 0x200F) || (code >= 0x202A && code <= 0x202E) ||
         (code >= 0x2060 && code <= 0x206F) || code == 0xFEFF || code == 0x20E3 || (code >= 0xFE00 && code <= 0xFE0F) ||
         (code >= 0xE0000 && code <= 0xE0FFF) || (code >= 0x1F3FB && code <= 0x1F3FF);
}

// Tabs, breaks from other apps, and the narrow blank in their times and numbers. The fonts have none of them.
bool IsRareBlank(char32_t code) { return code == '\t' || code == 0x2028 || code == 0x2029 || code == 0x202F; }

// Takes one character off the front, or what there is of a truncated one.
char32_t TakeCode(std::string_view& text) {
  constexpr char32_t kMinCodes[] = {0, 0, 0x80, 0x800, 0x10000};
  const auto lead = static_cast<unsigned char>(text.front());
  const size_t length = std::countl_one(lead);
  const std::string_view whole = text;
  text.remove_prefix(1);
  if (length == 0) return lead;
  if (length == 1 || length > 4) return kReplacement;
  char32_t code = lead & (0x7F >> length);
  for (size_t i = 1; i < length; ++i) {
    if (i == whole.size() || (whole[i] & 0xC0) != 0x80) {
      text = whole.substr(i);
      return kReplacement;
    }
    code = code << 6 | (whole[i] & 0x3F);
  }
  if (code < kMinCodes[length] || code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF)) return kReplacement;
  text.remove_prefix(length - 1);
  return code;
}

}  // namespace

std::u32string DecodeUtf8(std::string_view text) {
  std::u32string codes;
  while (!text.empty()) codes += TakeCode(text);
  return codes;
}

std::string EncodeUtf8(std::u32string_view text) {
  constexpr unsigned kLeads[] = {0, 0xC0, 0xE0, 0xF0};
  std::string bytes;
  for (const char32_t code : text) {
    const int more = (code >= 0x80) + (code >= 0x800) + (code >= 0x10000);
    bytes += static_cast<char>(kLeads[more] | code >> 6 * more);
    for (int i = more - 1; i >= 0; --i) bytes += static_cast<char>(0x80 | (code >> 6 * i & 0x3F));
  }
  return bytes;
}

void TextLayout::SetText(std::string_view text, Font& font) {
  characters.clear();
  while (!text.empty()) {
    const char32_t code = TakeCode(text);
    // A symbol after a joiner isn't drawn, such as the female sign after a person. It only changes the picture before
    // it, which fonts without ligatures can't show.
    const bool joined = code >= 0x2600 && code <= 0x27BF && !characters.empty() && characters.back().code == 0x200D;
    const bool drawn = code >= ' ' && !IsUnseen(code) && !joined;
    Glyph* glyph = IsRareBlank(code) ? &font.GlyphOf(' ') : drawn ? &font.GlyphOf(code) : nullptr;
    characters.push_back({code, glyph, {}});
  }
}

bool TextLayout::MayBreakBefore(size_t index) const {
  const char32_t before = characters[index - 1].code, code = characters[index].code;
  if (kClosing.find(code) != kClosing.npos || kOpening.find(before) != kOpening.npos) return false;
  if (before == ' ') return true;
  if (!IsChineseOrJapanese(before) && !IsChineseOrJapanese(code)) return false;
  if (IsKatakana(before) && IsKatakana(code)) return false;
  if (IsHiragana(code) && !IsPause(before) && before != U'を') return false;
  if (IsInsideJapaneseWord(characters, index) || (before >= '0' && before <= '9')) return false;
  // No character is left alone on the last line.
  for (size_t i = index + 1; i < characters.size() && characters[i].code != '\n'; ++i) {
    if (kClosing.find(characters[i].code) == kClosing.npos) return true;
  }
  return false;
}

TextLayout::Line TextLayout::NextLine(size_t begin, float room, bool splitsWords) const {
  Line lastBreak{begin, 0};
  float pen = 0, inked = 0;
  for (size_t i = begin; i < characters.size(); ++i) {
    const char32_t code = characters[i].code;
    if (code == '\n') return {i + 1, inked};
    pen += AdvanceOf(characters[i]);
    if (code == ' ') continue;
    const bool mayBreak = inked > 0 && room < INFINITY && MayBreakBefore(i);
    if (mayBreak && (lastBreak.end == begin || !EndsInATinyWord(Characters().first(i)))) lastBreak = {i, inked};
    if (pen > room && lastBreak.end > begin) return lastBreak;
    if (pen > room && splitsWords && inked > 0) return {i, inked};
    inked = pen;
  }
  return {characters.size(), pen > room ? inked : pen};
}

template <class Visit>
int TextLayout::ForEachLine(float room, bool splitsWords, Visit visit) const {
  int count = 0;
  for (size_t begin = 0;;) {
    const Line line = NextLine(begin, room, splitsWords);
    visit(begin, line, count++);
    const bool endsInBreak = line.end > begin && characters[line.end - 1].code == '\n';
    if (line.end == characters.size() && !endsInBreak) return count;
    begin = line.end;
  }
}

float TextLayout::UnwrappedWidth(float size) const {
  float widest = 0;
  ForEachLine(INFINITY, /*splitsWords=*/false, [&](size_t, Line line, int) { widest = std::max(widest, line.width); });
  return widest * size;
}

float TextLayout::WrappedHeight(const Frame& frame) const {
  return ForEachLine(RoomInEms(frame, frame.size), /*splitsWords=*/true, [](size_t, Line, int) {}) * frame.size *
         frame.lineHeight;
}

bool TextLayout::Fits(const Frame& frame, float size) const {
  float widest = 0;
  const int lines = ForEachLine(RoomInEms(frame, size), /*splitsWords=*/false,
                                [&](size_t, Line line, int) { widest = std::max(widest, line.width); });
  const bool lowEnough = lines == 1 || frame.room.y <= 0 || lines * frame.lineHeight <= frame.room.y / size + kSlack;
  return lowEnough && widest <= frame.room.x / size + kSlack;
}

void TextLayout::Arrange(const Frame& frame) {
  shownSize = frame.size;
  const float smallest = std::max(frame.smallest, 1.0f);
  while (frame.room.x > 0 && shownSize > smallest && !Fits(frame, shownSize))
    shownSize = std::max(shownSize * kShrinkStep, smallest);

  const float pitch = shownSize * frame.lineHeight;
  float room = RoomInEms(frame, shownSize);
  if (room < INFINITY) {
    room = Balanced(room, [this](float tried) {
      Breaking breaking;
      bool fits = true;
      breaking.lines = ForEachLine(tried, /*splitsWords=*/false, [&](size_t begin, Line line, int) {
        fits &= line.width <= tried;
        breaking.pauses += EndsInAPause(Characters().subspan(begin, line.end - begin));
      });
      return fits ? breaking : Breaking{};
    });
  }
  // In a box for one line, a number or a name that sticks out is better than one that is cut in two.
  const bool splitsWords = frame.room.y <= 0 || frame.room.y >= 2 * pitch - kSlack * shownSize;
  const float top = (1 - frame.alignment.y) * pitch * ForEachLine(room, splitsWords, [](size_t, Line, int) {});
  reach = {};
  ForEachLine(room, splitsWords, [&](size_t begin, Line line, int number) {
    const float width = line.width - EmptyEnd(Characters().subspan(begin, line.end - begin));
    endCursor = {-frame.alignment.x * width * shownSize, top - number * pitch};
    for (size_t i = begin; i < line.end; ++i) {
      characters[i].cursor = endCursor;
      reach = reach.With({endCursor, endCursor});
      endCursor.x += AdvanceOf(characters[i]) * shownSize;
    }
  });
}

}  // namespace engine
