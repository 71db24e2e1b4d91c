#include "deriz/board/level_data.h"

#include <algorithm>

#include "engine/core/random.h"

namespace deriz {

EliminateItemType EliminateRandomItemData::GetRandomType(std::span<const EliminateItemType> freezedTypes,
                                                         engine::Random& random) const {
  if (randomTypes.empty()) return EliminateItemType::None;
  const size_t count = std::min(randomTypes.size(), randomRates.size());
  const auto frozen = [&](size_t i) { return std::ranges::find(freezedTypes, randomTypes[i]) != freezedTypes.end(); };

  int sum = 0;
  for (size_t i = 0; i < count; ++i) sum += frozen(i) ? 0 : randomRates[i];
  const int drawn = random.Whole(0, sum + 1);

  int reached = 0;
  for (size_t i = 0; i < count; ++i) {
    if (frozen(i)) continue;
    reached += randomRates[i];
    if (reached >= drawn) return randomTypes[i];
  }
  return randomTypes.front();
}

int EliminateLevelCoverData::SubLevelIndex(int playCount) const {
  const size_t position = std::ranges::find(times, playCount) - times.begin();
  return position < std::min(times.size(), index.size()) ? index[position] : 0;
}

}  // namespace deriz
