#pragma once

#include "engine/core/hold.h"

namespace deriz {

class Ending;
class LevelRun;
class TurnState;

// One pass a step: lets pieces fall, starts cascades, notices that the board has come to rest, finishes the move,
// tests for the end of the level, and at last takes touches. It never waits, and acts on what the `TurnState` says.
class TurnLoop {
 public:
  TurnLoop(LevelRun& run, Ending& ending);

  void Update();
  void LateUpdate();

 private:
  bool Judge();
  bool OnStableBoard();
  bool IsReactionsLooping(bool forbidEmptyAndFalling);
  void FindHintOrRefresh();
  void OnMoveMade();
  void OnOneInteractionDone();
  void ShowPraise();
  bool TakesInput() const;

  LevelRun& run;
  Ending& ending;
  TurnState& turn;
  engine::Hold moves;
};

}  // namespace deriz
