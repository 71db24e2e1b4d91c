#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "frame/context.h"

namespace game {

// Finds the forbidden words in what players write, in any letter case and also inside longer words. Positions and
// lengths count 16-bit units.
class DFAAlgorithm {
 public:
  explicit DFAAlgorithm(Context& context) : context(context) {}

  // Loads the words. Until then nothing matches.
  void InitFilter();

  // The length of the longest forbidden word that begins at `start`; 0 if none does.
  int SensitiveWordsLength(std::string_view text, int start) const;
  bool IsSensitiveWords(std::string_view text) const;
  // Returns the text in lower case, with a "*" for each unit of a forbidden word.
  std::string StringCheckAndReplace(std::string_view text) const;

 private:
  struct Node {
    std::map<char16_t, size_t> children;
    bool IsEnd = false;
  };

  size_t MatchAt(std::u16string_view lowered, size_t start) const;

  Context& context;
  std::vector<Node> hashtable{1};  // the root first
};

}  // namespace game
