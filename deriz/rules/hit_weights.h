#pragma once

#include <array>
#include <optional>
#include <span>

#include "deriz/words/piece_definition.h"

namespace deriz {

class HitWeights {
 public:
  // Takes the weights of the piece table, and replaces those of `types` by a level's own. The lists are parallel.
  explicit HitWeights(std::span<const EliminateItemType> types = {}, std::span<const int> weights = {},
                      std::span<const int> goalWeights = {});

  // Empty for a type that missiles ignore.
  const std::optional<EliminateItemWeight>& operator[](EliminateItemType type) const {
    return itemWeights[ToInt(type)];
  }

 private:
  std::array<std::optional<EliminateItemWeight>, kItemTypeCount> itemWeights;
};

}  // namespace deriz
