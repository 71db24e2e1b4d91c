#pragma once

namespace deriz {

// A level's random numbers for the gates. Drawn before anything else, whether or not a strategy is set.
struct StrategyDraws {
  float dynamicStrategyPropGenerateRate;
  float dynamicStrategyPropGenerateSubRate;
  float dynamicStrategyPropGenerateLevelDifficultyRate;
};

}  // namespace deriz
