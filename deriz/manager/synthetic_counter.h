#pragma once

#include <array>
#include <map>
#include <utility>

#include "deriz/eliminate_types.h"

namespace deriz {

// What the host wants to know of a level afterwards: what was made, removed and combined.
class EliminateSyntheticCounter {
 public:
  // Types other than the five special pieces are ignored.
  void AddSyntheticCount(EliminateItemType itemType, int count);
  void AddItemDestroyCount(EliminateItemType itemType, int count);
  void AddPropGroupTriggerCount(EliminateItemType propType1, EliminateItemType propType2);
  void AddExchangeChargeCount(int count) { exchangeChargeCount += count; }

  SyntheticInfo GetCounts() const;
  // For a special piece, how many were made, as in `SyntheticInfo`; for any other type, how many were removed.
  int GetCount(EliminateItemType itemType) const;
  // The same in either order.
  int GetCount(EliminateItemType propType1, EliminateItemType propType2) const;
  int GetExchangeChargeCount() const { return exchangeChargeCount; }
  // Pieces of all types.
  int Removed() const { return removed; }

 private:
  std::array<int, kItemTypeCount> counts{};
  std::map<std::pair<EliminateItemType, EliminateItemType>, int> propGroupTriggerCountMap;
  int exchangeChargeCount = 0;
  int removed = 0;
};

}  // namespace deriz
