// Where a number of badges lies on a season's stages, and in the bonus bank after them.
#pragma once

#include <span>
#include <vector>

#include "features/pass/sheets.h"

namespace game {

// One stretch that a bar fills, in badges.
struct PassCheckProgressBar {
  static constexpr float time = 0.5f;
  bool operator==(const PassCheckProgressBar&) const = default;

  int index = 0;  // of its stage, or PassStages::kBank
  int min = 0, max = 0;
};

}  // namespace game

namespace game::PassStages {

using List = std::span<const PassCheck::Sheet1>;

inline constexpr int kBank = -1;  // in the place of a stage's index
inline constexpr int kBankStep = 10, kCoinsPerStep = 100, kBankLimit = 5000;

struct Position {
  bool operator==(const Position&) const = default;
  float SliderValue() const {
    return sliderMax > 0 ? static_cast<float>(sliderMin) / static_cast<float>(sliderMax) : 0;
  }

  int stage = kBank;                 // the first that is not complete
  int sliderMin = 0, sliderMax = 0;  // badges had and needed in it, or in the bank's current step
  int coin = 0;                      // for the bank's full steps
};

Position GetStage(List stages, int badge);
// How many stages are complete.
int Reached(List stages, int badge);
// The badges that are left for the bank.
int Beyond(List stages, int badge);
// The most badges that a season counts.
int AllBadgeNum(List stages);
// The bank's steps as the analytics number them: from 100 on, and 0 before the bank.
int GetCoinObtainStage(List stages, int badge);

// What a bar plays when `gain` badges come in.
std::vector<PassCheckProgressBar> GetStageProgressBar(List stages, Position from, int gain);
// The badges that fill the stretch's bar.
int FullLength(List stages, const PassCheckProgressBar& segment);
inline bool Completes(List stages, const PassCheckProgressBar& segment) {
  return segment.max >= FullLength(stages, segment);
}

}  // namespace game::PassStages
