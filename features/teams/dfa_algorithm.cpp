#include "features/teams/dfa_algorithm.h"

#include <algorithm>

#include "data/excel_mgr.h"
#include "features/teams/sheets.h"
#include "frame/text/text_units.h"

namespace game {
namespace {

// An iPhone has no locale that knows letters beyond A to Z. These are all capitals of the game's languages.
char16_t LowerUnit(char16_t unit) {
  const auto isIn = [unit](char16_t first, char16_t last) { return unit >= first && unit <= last; };
  if (isIn(u'A', u'Z') || (isIn(u'À', u'Þ') && unit != u'×') || isIn(u'А', u'Я')) return unit + 0x20;
  return unit == u'Œ' ? u'œ' : unit == u'Ё' ? u'ё' : unit;
}

std::u16string Lowered(std::string_view text) {
  std::u16string units = ToUnits(text);
  std::ranges::transform(units, units.begin(), LowerUnit);
  return units;
}

}  // namespace

void DFAAlgorithm::InitFilter() {
  hashtable = {Node{}};
  for (const Censorship::Sheet1& row : context.tables.GetList<Censorship::Sheet1>()) {
    size_t node = 0;
    for (const char16_t unit : Lowered(row.content)) {
      node = hashtable[node].children.try_emplace(unit, hashtable.size()).first->second;
      if (node == hashtable.size()) hashtable.emplace_back();
    }
    hashtable[node].IsEnd = true;
  }
}

size_t DFAAlgorithm::MatchAt(std::u16string_view lowered, size_t start) const {
  size_t length = 0, node = 0;
  for (size_t at = start; at < lowered.size(); ++at) {
    const auto child = hashtable[node].children.find(lowered[at]);
    if (child == hashtable[node].children.end()) break;
    node = child->second;
    if (hashtable[node].IsEnd) length = at - start + 1;
  }
  return length;
}

int DFAAlgorithm::SensitiveWordsLength(std::string_view text, int start) const {
  return static_cast<int>(MatchAt(Lowered(text), start));
}

bool DFAAlgorithm::IsSensitiveWords(std::string_view text) const {
  const std::u16string lowered = Lowered(text);
  for (size_t start = 0; start < lowered.size(); ++start) {
    if (MatchAt(lowered, start) > 0) return true;
  }
  return false;
}

std::string DFAAlgorithm::StringCheckAndReplace(std::string_view text) const {
  std::u16string lowered = Lowered(text);
  for (size_t start = 0; start < lowered.size();) {
    const size_t length = MatchAt(lowered, start);
    lowered.replace(start, length, length, u'*');
    start += std::max<size_t>(length, 1);
  }
  return FromUnits(lowered);
}

}  // namespace game
