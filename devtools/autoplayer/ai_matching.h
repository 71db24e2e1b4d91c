#pragma once

#include <string_view>
#include <vector>

#include "deriz/manager/interaction.h"
#include "devtools/autoplayer/combination.h"
#include "devtools/autoplayer/statistics.h"
#include "devtools/autoplayer/weights.h"
#include "engine/core/hold.h"
#include "engine/core/object.h"
#include "engine/core/ref.h"
#include "engine/core/routines.h"

namespace engine {
class Input;
}

namespace deriz {
class Eliminate;
class EliminateItem;
class LevelRun;
}  // namespace deriz

namespace deriz::autoplayer {

// The automatic player. In auto mode it takes up each level whose display has slid in: again and again it looks at the
// board, and once that rests it makes the best move with a finger of its own. Whoever hosts it shows the levels, buys
// moves and records the wins.
//
// Keys: S stops the series, C logs the candidates, and a number on the keypad, then its Enter, sets the time scale.
class AIMatching {
 public:
  using InteractType = EliminateInteraction::InteractType;

  static constexpr int kMovesAfterLoss = 5;
  static constexpr int kMaxTimeScale = 100;

  // `game` must have been initialised, and must outlive the player.
  explicit AIMatching(Eliminate& game);
  ~AIMatching();

  void UIToggleChange();
  // Sets how often each level is played.
  void AutoTestTimce(std::string_view text);
  void SetAutoNextLevel();
  void StarAutoMatching();
  // Ends the cycle; auto mode stays as it is.
  void StopAutoMatching() { switchCorotinue.Stop(); }

  // The level that the cycle plays; null while it doesn't run, and between two levels.
  LevelRun* LevelInPlay() const { return switchCorotinue.Running() ? FoundLevel() : nullptr; }
  // While `hold` is set, it doesn't touch the board, so that other touches get through.
  void HoldBack(bool hold);

  int Now_LevelUsedStep() const { return Level_StepMax - readings.Level_Step; }
  void ShowLevelLog() const;

  // These two move the finger. Positions are world coordinates.
  void WaitToMove(engine::Vec2 orgnicPos, engine::Vec2 targetPos);
  void WaitToClick(engine::Vec2 targetPos);
  // Tells the board where the finger is, in screen pixels, and what it does.
  void MyInteractInfo(InteractType& interType, engine::Vec2& position);

  // Quiet windows, in which the finger moves on but its touches don't reach the board. Certain effects open them.
  void ParticleSet(std::string_view name);
  void SetDelayTime(CombinationType combinationType);
  bool IsBoosterCombaAndSwitchTime() const { return waitToEndTime.Running(); }
  void SetBoosterCombaAndSwitchTime(bool open);
  bool IsColorTime() const { return isColorTime; }
  void SetColorTime(bool open);

  bool& isAutoMatching;  // the game's own switch `isAutoMatchingModel`
  bool showOtherLog = false;
  Weights weights;
  Statistics statistics;
  int Level_StepMax = 0;  // the moves of this play, bought ones included

  // The series.
  int autoTestTimce = 1;  // plays of this level that have yet to begin
  bool isAutoToNextLevel = false;
  bool isToggleNext = false;  // the level's plays are over, and the next level is due
  int AutoTestLevels = 1000;  // still to be played in next-level mode

  // Settings that it would ask of a phone. They don't change the length of a step.
  int targetFrameRate = 60;
  bool runInBackground = false;

 private:
  struct LoosePiece {
    engine::Ref<const EliminateItem> piece;
    engine::Vec2 worldPos;
  };

  void OnDisplayOpened(LevelRun& run);
  engine::Routine StarTheGame();
  void GetPageObject();
  LevelRun* FoundLevel() const;

  engine::Routine WaitToUpdate();
  void Refresh();
  bool AllItemStopping() const;
  engine::Routine isTrueAllStopping();
  void AutoNormalMatching();
  void Reaction(const Combination& move);

  engine::Routine Drag(engine::Vec2 from, engine::Vec2 to);
  engine::Routine DoubleClick(engine::Vec2 position);
  engine::Routine WaitToFalseColorTime();

  void OnKeys(const engine::Input& keys);
  void CheckUserInputNumber(const engine::Input& keys);
  void LogCombinations() const;

  Eliminate& game;
  engine::Scene& scene;

  Readings readings;
  engine::Ref<engine::Object> levelRoot;  // destroyed together with the level that was found
  Snapshot snapshot;
  std::vector<LoosePiece> loosePieces;
  std::vector<Combination> combinations;
  bool AllItemStoppingTrue = false;
  bool holdsBack = false;

  InteractType type = InteractType::none;
  engine::Vec2 clickPosition;
  float boosterDelayTime = 0;
  bool isColorTime = false;
  int input = 0;  // the number that is being typed

  engine::Handle switchCorotinue, restCheck, gesture, waitToEndTime;
  std::vector<engine::Hold> hooks;
  engine::Hold hearingEffects;
  engine::Routines routines;
};

}  // namespace deriz::autoplayer
