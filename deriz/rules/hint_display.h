#pragma once

#include <optional>

#include "deriz/rules/hints.h"
#include "engine/core/routines.h"

namespace deriz {

class BoardHost;
struct MoveCurves;

// Shows a move to a player who hesitates: one piece nudges towards its partner, the rest of the match pulses.
class HintDisplay {
 public:
  static constexpr float kHintDelay = 5;

  HintDisplay(engine::Scene& scene, const BoardHost& board, const MoveCurves& curves);

  // Replaces the hint that is waiting or showing. Does nothing once the level is won.
  void ShowHint(std::optional<EliminateHintInfo> hint, float delay = kHintDelay);
  // Begins the wait for the last hint again.
  void ReShowHint();
  void HideHint();

 private:
  engine::Routine ShowHintCoroutine(float delay);
  void ResetHintInfo();

  const BoardHost& board;
  const MoveCurves& hintCurves;
  std::optional<EliminateHintInfo> hintInfo;
  std::optional<engine::Handle> hintCoroutine;
  engine::Routines routines;
};

}  // namespace deriz
