#pragma once

#include <array>
#include <optional>
#include <span>

#include "deriz/words/item_type.h"

namespace deriz {

// How much a missile wants to hit a piece.
struct EliminateItemWeight {
  int Of(bool isGoal) const { return isGoal ? goal : plain; }

  int plain = 0;
  int goal = 0;  // while the piece is a goal of the level
};

class HitWeights {
 public:
  // The built-in weights, and a level's own over them. The lists are parallel.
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
