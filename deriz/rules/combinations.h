#pragma once

#include <array>

#include "deriz/rules/react_info.h"

namespace deriz {

class RuleHost;

// What a special piece does, alone or swapped with another piece.
class Combinations {
 public:
  explicit Combinations(RuleHost& level) : level(level) {}

  // Nothing fires if `toItem` is null or busy. A busy `fromItem` doesn't count as special. Of two special pieces, a
  // colour ball fires; without a ball, the one with the lower type, or `fromItem` if they are equal.
  EliminateReactInfo Combine(EliminateItem* toItem, EliminateItem* fromItem, bool isDoubleTap = false);

  // The colours that a ball takes: `firstType`, or for None the commonest, and in super mode a second one.
  std::array<EliminateItemType, 2> GetGridsMaxDerizTypes(EliminateItemType firstType);
  // A colour that one ball is taking isn't chosen for another. Other types are ignored.
  void SetDerizTypeExchangeState(EliminateItemType exchangeItemType, bool isExchanging);

 private:
  void ChooseColours(EliminateReactInfo& react, bool isDoubleTap);

  RuleHost& level;
  std::array<bool, kColourCount> IsDerizTypeExchanging{};
};

}  // namespace deriz
