#include "deriz/manager/synthetic_counter.h"

#include <algorithm>

namespace deriz {

void EliminateSyntheticCounter::AddSyntheticCount(EliminateItemType itemType, int count) {
  if (IsSpecialType(itemType)) counts[ToInt(itemType)] += count;
}

void EliminateSyntheticCounter::AddItemDestroyCount(EliminateItemType itemType, int count) {
  removed += count;
  if (!IsSpecialType(itemType)) counts.at(ToInt(itemType)) += count;
}

void EliminateSyntheticCounter::AddPropGroupTriggerCount(EliminateItemType propType1, EliminateItemType propType2) {
  ++propGroupTriggerCountMap[std::minmax(propType1, propType2)];
}

SyntheticInfo EliminateSyntheticCounter::GetCounts() const {
  using enum EliminateItemType;
  return {GetCount(Missle), GetCount(Horizon), GetCount(Vertical), GetCount(Bomb), GetCount(Exchange)};
}

int EliminateSyntheticCounter::GetCount(EliminateItemType itemType) const {
  return IsItemType(ToInt(itemType)) ? counts[ToInt(itemType)] : 0;
}

int EliminateSyntheticCounter::GetCount(EliminateItemType propType1, EliminateItemType propType2) const {
  const auto found = propGroupTriggerCountMap.find(std::minmax(propType1, propType2));
  return found == propGroupTriggerCountMap.end() ? 0 : found->second;
}

}  // namespace deriz
