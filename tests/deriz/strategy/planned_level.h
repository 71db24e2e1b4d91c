#pragma once

#include "tests/deriz/level_from.h"

namespace deriz {

// Strategy data with one prop segment of set 0 that passes every gate. The texts are members of its JSON records.
inline EliminateDynamicStrategy OneSegment(const std::string& generate, const std::string& condition = "") {
  auto data = engine::FromJson<EliminateDynamicStrategy>(
      R"({"props": [{"name": "only", "qualification": {"includeLevelNumbers": [[0, 999]]}, "generate": {)" + generate +
      R"(}, "condition": {)" + condition + "}}]}");
  PropSegment::Qualification& gates = data.props[0].qualification;
  gates.strategyRates.fill(1);
  gates.branchRates.fill(1);
  gates.playerTags.fill(1);
  gates.levelDifficultyRates.fill(1);
  return data;
}

inline Lines OpenBoard(const std::string& head = "moves 999", const std::string& tail = "") {
  Lines lines(9, "? ? ? ? ? ? ? ? ?");
  lines.insert(lines.begin(), {head, "page"});
  lines.push_back(tail);
  return lines;
}

// Puts a segment in force, as the count of a move does.
inline void PlanFor(LevelRun& run, const std::string& generate) {
  run.planner.ResetInfor(&OneSegment(generate).props[0], /*isStart=*/false);
}

}  // namespace deriz
