#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "deriz/board/level/level_text.h"
#include "deriz/words/enums.h"
#include "deriz/words/item_type.h"

namespace deriz::drawing {

// A word of a drawn level, or a part of one, which knows its position. The functions that read its value throw
// `LevelError` if it isn't of that kind.
struct Word {
  std::string_view text;
  int line = 0;
  int column = 0;

  [[noreturn]] void Fail(const std::string& fault) const;

  bool Has(char c) const { return text.find(c) != std::string_view::npos; }
  // The parts before and after the first `c`; without one, the whole word and an empty one.
  std::pair<Word, Word> Cut(char c) const;

  int Number(int min, int max) const;
  float Seconds() const;
  // A colour's digit or an item type's name.
  EliminateItemType Type() const;
  EliminateDirection Direction() const;
};

// The words of one line, taken from the left. Comments and commas after a word are left out.
class Words {
 public:
  Words(std::string_view text, int line);

  bool AtEnd() const { return next == words.size(); }
  // An empty word at the end of the line.
  const Word& Peek() const { return AtEnd() ? end : words[next]; }
  Word Take();
  // Takes the next word only if it is this one.
  bool Take(std::string_view keyword);
  void Expect(std::string_view keyword);

  bool NextIsKeyword() const;
  bool NextIsNumber() const;
  bool NextIsType() const;
  // Whether the next word names a cell, a block of cells or a column, and isn't a type with its weight.
  bool NextNamesCells() const;

  bool TakeYesOrNo();
  std::optional<EliminateDirection> TakeDirectionIfAny();
  std::vector<EliminateItemType> TakeTypes();
  std::string_view TakeQuotedText();

 private:
  std::vector<Word> words;
  Word end;
  size_t next = 0;
};

inline constexpr int kMaxNumber = 100'000;

}  // namespace deriz::drawing
