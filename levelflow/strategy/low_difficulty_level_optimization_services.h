#pragma once

#include <string_view>

#include "deriz/eliminate_types.h"
#include "frame/context.h"

namespace game {

namespace LowDifficultyLevelOptimization {
struct Sheet1;
}

// Gives more moves, or fewer, and a variant of the level, by how narrowly the player has won the levels before.
class LowDifficultyLevelOptimizationServices {
 public:
  struct Adjustment {
    int moves = 0;
    deriz::PlayerType playerType = deriz::PlayerType::None;

    bool operator==(const Adjustment&) const = default;
  };

  explicit LowDifficultyLevelOptimizationServices(Context& context) : context(context) {}

  void Init() {}
  // The adjustment of the first row of the sheet that fits.
  Adjustment GetStep(int lv);
  // A text without a number is logged and does not hold.
  bool JudgingConditions(std::string_view str, int maxNum) const;

 private:
  using Rule = LowDifficultyLevelOptimization::Sheet1;

  bool Covers(const Rule& rule, int lv) const;
  bool Fits(const Rule& rule, int measure, int levelType) const;

  Context& context;
};

}  // namespace game
