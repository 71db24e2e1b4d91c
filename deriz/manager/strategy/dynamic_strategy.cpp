#include "deriz/manager/strategy/dynamic_strategy.h"

#include <algorithm>

namespace deriz {
namespace {

// A value that has no gate passes.
bool Passes(std::span<const float> gates, auto value, float drawn) {
  const auto index = static_cast<size_t>(value);
  return index >= gates.size() || gates[index] >= drawn;
}

bool AdmitsLevel(const PropSegment::Qualification& gates, int level, int totalLevels) {
  const float progress = static_cast<float>(level) / static_cast<float>(totalLevels);
  if (InRanges(gates.excludeLevelNumbers, level) || InRanges(gates.excludeLevelRates, progress)) return false;
  return InRanges(gates.includeLevelRates, progress) || InRanges(gates.includeLevelNumbers, level);
}

}  // namespace

void EliminateDynamicStrategy::ResetPropsQualification(const Applicant& applicant) {
  for (PropSegment& segment : props) {
    const PropSegment::Qualification& gates = segment.qualification;
    segment.isQualified =
        std::ranges::count(applicant.numbers, gates.number) > 0 &&
        Passes(gates.strategyRates, applicant.strategyType, applicant.rate) &&
        Passes(gates.branchRates, applicant.playerType, applicant.rate) &&
        Passes(gates.playerTags, applicant.playerSubType, applicant.subRate) &&
        Passes(gates.levelDifficultyRates, applicant.levelDifficulty, applicant.levelDifficultyRate) &&
        AdmitsLevel(gates, applicant.levelNumber, applicant.totalLevelNumber);
  }
}

}  // namespace deriz
