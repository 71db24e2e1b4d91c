#include "deriz/board/level/drawing/words.h"

#include <algorithm>

#include "engine/core/format.h"

namespace deriz::drawing {
namespace {

constexpr std::string_view kSpaces = " \t\r";
constexpr std::string_view kDirectionWords[] = {"up", "down", "left", "right"};

bool StartsBetween(const Word& word, char first, char last) {
  return !word.text.empty() && word.text[0] >= first && word.text[0] <= last;
}

}  // namespace

void Word::Fail(const std::string& fault) const {
  throw LevelError(std::to_string(line) + ":" + std::to_string(column) + ": " + fault);
}

std::pair<Word, Word> Word::Cut(char c) const {
  const size_t at = std::min(text.find(c), text.size());
  const size_t rest = std::min(at + 1, text.size());
  return {{text.substr(0, at), line, column}, {text.substr(rest), line, column + static_cast<int>(rest)}};
}

int Word::Number(int min, int max) const {
  const std::optional<int> value = engine::Parse<int>(text);
  if (!value || *value < min || *value > max) {
    Fail("a number from " + std::to_string(min) + " to " + std::to_string(max) + " is expected");
  }
  return *value;
}

float Word::Seconds() const {
  const std::optional<float> value = engine::Parse<float>(text);
  if (!value || !(*value > 0 && *value <= kMaxNumber)) Fail("a time in seconds is expected");
  return *value;
}

EliminateItemType Word::Type() const {
  if (StartsBetween(*this, '0', '9')) return static_cast<EliminateItemType>(Number(1, kColourCount));
  const std::optional<EliminateItemType> type = ItemTypeNamed(text);
  if (!type) Fail(text.empty() ? "an item type is expected" : "\"" + std::string(text) + "\" isn't an item type");
  return *type;
}

EliminateDirection Word::Direction() const {
  const auto* found = std::ranges::find(kDirectionWords, text);
  if (found == std::end(kDirectionWords)) Fail("up, down, left or right is expected");
  return kDirections[found - kDirectionWords];
}

Words::Words(std::string_view text, int line) : end{"", line, 1} {
  size_t start = text.find_first_not_of(kSpaces);
  while (start != std::string_view::npos && text[start] != '#') {
    Word word{"", line, static_cast<int>(start) + 1};
    size_t stop = std::min(text.find_first_of(" \t\r#", start), text.size());
    if (text[start] == '"') {
      stop = text.find('"', start + 1);
      if (stop++ == std::string_view::npos) word.Fail("the text has no closing quote");
    }
    word.text = text.substr(start, stop - start);
    if (word.text.ends_with(',')) word.text.remove_suffix(1);
    if (!word.text.empty()) words.push_back(word);
    end.column = static_cast<int>(stop) + 1;
    start = text.find_first_not_of(kSpaces, stop);
  }
}

Word Words::Take() { return AtEnd() ? end : words[next++]; }

bool Words::Take(std::string_view keyword) {
  if (Peek().text != keyword) return false;
  ++next;
  return true;
}

void Words::Expect(std::string_view keyword) {
  if (!Take(keyword)) Peek().Fail("\"" + std::string(keyword) + "\" is expected");
}

bool Words::NextIsKeyword() const { return StartsBetween(Peek(), 'a', 'z'); }
bool Words::NextIsNumber() const { return StartsBetween(Peek(), '0', '9'); }
bool Words::NextIsType() const { return NextIsNumber() || StartsBetween(Peek(), 'A', 'Z'); }
bool Words::NextNamesCells() const { return (NextIsNumber() && !Peek().Has(':')) || Peek().text == "all"; }

bool Words::TakeYesOrNo() {
  if (Take("yes")) return true;
  if (Take("no")) return false;
  Peek().Fail("yes or no is expected");
}

std::optional<EliminateDirection> Words::TakeDirectionIfAny() {
  if (std::ranges::find(kDirectionWords, Peek().text) == std::end(kDirectionWords)) return std::nullopt;
  return Take().Direction();
}

std::vector<EliminateItemType> Words::TakeTypes() {
  std::vector<EliminateItemType> types = {Take().Type()};
  while (NextIsType() && !Peek().Has(':')) types.push_back(Take().Type());
  return types;
}

std::string_view Words::TakeQuotedText() {
  const Word word = Take();
  if (!word.text.starts_with('"')) word.Fail("a text in quotes is expected");
  return word.text.substr(1, word.text.size() - 2);
}

}  // namespace deriz::drawing
