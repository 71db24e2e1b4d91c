#pragma once

#include <memory>

#include "deriz/board/board_host.h"
#include "deriz/board/level_data.h"
#include "deriz/eliminate_types.h"
#include "deriz/manager/bonus_counter.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/display_places.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/input_gate.h"
#include "deriz/manager/move_counter.h"
#include "deriz/manager/outcome.h"
#include "deriz/manager/pages.h"
#include "deriz/manager/player_moves.h"
#include "deriz/manager/score.h"
#include "deriz/manager/synthetic_counter.h"
#include "deriz/manager/targets.h"
#include "deriz/manager/turn_loop.h"
#include "deriz/manager/tutoral.h"
#include "deriz/presentation/effects.h"
#include "deriz/presentation/screen_shake.h"
#include "deriz/reactions/react.h"
#include "engine/core/random.h"

namespace deriz {

// One play of a level, from `Show` to `Close`. Everything that belongs to it is a member here, so nothing of it can
// leak into the next one.
class LevelRun final : public BoardHost {
 public:
  EliminatePage& Page() const { return pages.Current(); }

  // Goals, as the board sees them: a special piece also counts for the goal `Prop`, and a page has goals of its own.
  bool IsTarget(EliminateItemType type) const;
  int TargetCount(EliminateItemType type, bool includePreCount) const;
  void FreshTarget(EliminateItemType type, int count, bool isPreFresh);
  // The place of the goal's icon; nothing if the level has no such goal.
  std::optional<engine::Vec3> GetTargetInfo(EliminateItemType type) const;

  bool AddInteractionCount(int count, bool silent);
  // With its sound.
  void AddBonusCount(int count);
  // A special piece has come onto the board.
  void AddSyntheticCount(EliminateItemType type);

  // With `timeControl` a repeat within a tenth of a second is dropped.
  void PlaySound(EliminateSoundType type, bool timeControl = true, int index = 0);
  void PlaySound(EliminateItemType type, int lifeCount, bool timeControl = true);
  void StopSound(EliminateSoundType type);

  EliminateManager& manager;
  engine::Scene& scene;
  const EliminateSettings& settings;
  const EliminateLevelData data;
  const LevelDifficulty difficulty;
  engine::Random random;  // the one stream of the rules

  MoveCounter moves;
  Targets targets;
  BonusCounter bonus;
  EliminateScore score;
  EliminateSyntheticCounter counter;
  DisplayPlaces places;
  InputGate input;
  EliminateTutoral tutorial;

  Effects effects;
  EliminateScreenShake& shake;
  Pages pages;
  EliminateRule rules;
  EliminateMove mover;
  EliminateInteraction interaction;
  EliminateReact reactions;

  TurnLoop loop;
  PlayerMoves player;
  Boosters boosters;
  HostProps props;
  Outcome outcome;
  engine::Routines routines;
};

}  // namespace deriz
