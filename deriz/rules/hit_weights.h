#pragma once

#include <array>
#include <optional>
#include <span>

#include "deriz/words/piece_definition.h"

namespace deriz {

class HitWeights {
 public:
  // The weights of the piece table, and a level's own over them. The lists are parallel.
  explicit HitWeights(std::span<const EliminateItemType> types = {}, std::span<const int> weights = {},
                      std::span<const int> goalWeights = {});

  // Nothing for a type that missiles take no notice of.
  const std::optional<EliminateItemWeight>& operator[](EliminateItemType type) const {
    return itemWeights[ToInt(type)];
  }

 private:
  std::array<std::optional<EliminateItemWeight>, kItemTypeCount> itemWeights;
};

}  // namespace deriz
