#include "deriz/board/level/level_data.h"

#include <algorithm>

#include "deriz/words/weighted_draw.h"

namespace deriz {

EliminateItemType EliminateRandomItemData::GetRandomType(std::span<const EliminateItemType> freezedTypes,
                                                         engine::Random& random) const {
  if (randomTypes.empty()) return EliminateItemType::None;
  const auto rateAt = [&](int i) {
    return std::ranges::count(freezedTypes, randomTypes[i]) > 0 ? std::nullopt : std::optional(randomRates[i]);
  };
  return randomTypes[DrawWeighted(std::min(std::ssize(randomTypes), std::ssize(randomRates)), rateAt, random)
                         .value_or(0)];
}

int EliminateLevelCoverData::SubLevelIndex(int playCount) const {
  const size_t position = std::ranges::find(times, playCount) - times.begin();
  return position < std::min(times.size(), index.size()) ? index[position] : 0;
}

}  // namespace deriz
