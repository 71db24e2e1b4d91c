#include "deriz/rules/hit_weights.h"

#include <algorithm>

namespace deriz {

HitWeights::HitWeights(std::span<const EliminateItemType> types, std::span<const int> weights,
                       std::span<const int> goalWeights) {
  for (int type = 0; type < kItemTypeCount; ++type) itemWeights[type] = RowOf(EliminateItemType(type)).hitWeight;
  for (size_t i = 0; i < types.size(); ++i) itemWeights[ToInt(types[i])] = {weights[i], goalWeights[i]};

  // A level's weight for the head of a family holds for the others too, even if they have one of their own.
  for (int type = 0; type < kItemTypeCount; ++type) {
    const EliminateItemType head = RowOf(EliminateItemType(type)).weighsAs;
    if (head != EliminateItemType::None && std::ranges::find(types, head) != types.end())
      itemWeights[type] = itemWeights[ToInt(head)];
  }
}

}  // namespace deriz
