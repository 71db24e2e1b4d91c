#pragma once

#include <optional>
#include <vector>

#include "deriz/board/board_host.h"
#include "deriz/elements/elements.h"
#include "deriz/manager/bonus_counter.h"
#include "deriz/manager/gate.h"
#include "deriz/manager/host.h"
#include "deriz/manager/level_source.h"
#include "deriz/manager/move_counter.h"
#include "deriz/manager/outcome.h"
#include "deriz/manager/score.h"
#include "deriz/manager/strategy/strategy_draws.h"
#include "deriz/manager/synthetic_counter.h"
#include "deriz/manager/targets.h"
#include "deriz/manager/turn_state.h"
#include "deriz/manager/tutoral.h"
#include "deriz/presentation/display_positions.h"
#include "deriz/presentation/effects.h"
#include "deriz/presentation/screen_shake.h"
#include "deriz/rules/flight_host.h"
#include "deriz/rules/rule_host.h"
#include "deriz/words/settings.h"
#include "engine/core/random.h"

namespace engine {
class Camera;
struct Touch;
}  // namespace engine

namespace deriz {

class Boosters;
class DynamicStrategyGeneratePropInfor;
class EliminateInteraction;
class EliminateManager;
class EliminateMove;
class EliminatePage;
class EliminateReact;
class EliminateRule;
class EliminateSound;
class HostProps;
class Pages;
class PlayerMoves;
struct FallMaps;

// What lasts from level to level.
struct LastingParts {
  EliminateManager& manager;
  engine::Scene& scene;
  const EliminateSettings& settings;
  Host& host;
  engine::Camera& baseCamera;
  EliminatePool& pool;
  EliminateSound& sounds;
  PerformanceProbe& performance;
  LevelBasicInfor& current;
};

// The parts that work on a level. They are only declared here, so a file includes the headers of those that it calls.
struct LevelParts {
  Pages& pages;
  EliminateRule& rules;
  EliminateMove& mover;
  EliminateReact& reactions;
  DynamicStrategyGeneratePropInfor& planner;
  PlayerMoves& player;
  EliminateInteraction& interaction;
  Boosters& boosters;
  HostProps& props;
};

// One play of a level, from `Show` to `Close`, as its parts see it: plain models by value, and references to the parts
// that work on them. The operations below need several parts, or one from a higher layer than the caller's.
class LevelRun : public LastingParts, public LevelParts, public BoardHost, public RuleHost, public FlightHost {
 public:
  LevelRun(const LastingParts& lasting, const LevelParts& parts, engine::Object& root, LoadedLevel level,
           LevelDifficulty difficulty, int extraMoves, uint64_t seed);
  virtual ~LevelRun() = default;

  // The page that is played. There is none while the pages are being built.
  EliminatePage& Page() const override { return *page; }
  bool IsOpen() const { return page != nullptr; }
  bool IsLastPage() const;
  EliminatePage* page = nullptr;
  std::vector<engine::Touch> Touches() const;  // except those on whatever covers the level
  engine::Vec2 ScreenToWorld(engine::Vec2 pixel) const;
  engine::Vec2 WorldToScreen(engine::Vec2 position) const;

  // Goals, as the board sees them: a special piece also counts for the goal `Prop`, and a page has goals of its own.
  bool IsTarget(EliminateItemType itemType) const override;
  void FreshTarget(EliminateItemType targetType, int count, bool isPreFresh) override;
  // The position of the goal's icon; nothing if the level has no such goal.
  std::optional<engine::Vec3> GetTargetInfo(EliminateItemType targetType) const;
  std::vector<TargetInfo> GetTargetCurrentInfo() const;

  bool AddInteractionCount(int count, bool silent);
  // Also plays the sound.
  void AddBonusCount(int count);
  // Call it when a special piece has come onto the board.
  virtual void AddSyntheticCount(EliminateItemType itemType) = 0;
  // Call it when a match has made a special piece in this cell.
  virtual void OnSpecialMade(const EliminateGrid& syntheticGrid) = 0;
  // Call it when the special pieces that a move has fired have done their work.
  void OnInteractionReactionComplete();

  // Without a position it comes from the middle. With `timeControl` a repeat within a tenth of a second is dropped.
  void PlaySound(EliminateSoundType sound, bool timeControl = true, int index = 0);
  void PlaySound(EliminateSoundType sound, engine::Vec3 position) override;
  void PlaySound(EliminateItemType itemType, int lifeCount, engine::Vec3 position = {});
  void StopSound(EliminateSoundType sound);
  virtual void SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic) = 0;

  // Shows the tutorial's wave, or with `advance` the next one, and points at its move.
  void ShowTutoral(bool advance, float delay = kNoDelay);

  // For the host: whether the player can use the board and the display's buttons.
  virtual void SetWholeInteraction(bool enable) = 0;
  bool IsWholeInteractionEnabled() const { return !hostBar; }
  engine::Event<bool> wholeInteractionChanged;

  virtual bool IsDynamicStrategyEnabled() const = 0;
  virtual void FallDerizReaction() = 0;
  // Chooses the strategy's segment for the move that has just been counted.
  virtual void ChoosePropSegment() = 0;
  virtual void AddCurrentRoundDynamicStrategyPropExecuteInfor() = 0;
  // Where pieces can go now.
  const FallMaps& CountAndGetFallInfor();
  void OnDynamicStrategyGoWrong() override { loop.RequestRehearsal(); }

  engine::Object& root;  // the parent of all that the level shows

  const EliminateLevelData data;
  const int number;
  const int playTimes;
  const int subLevelIndex;
  const LevelDifficulty difficulty;
  engine::Random random;  // the rules draw all their random numbers from it
  const StrategyDraws strategyDraws;

  MoveCounter moves;
  Targets targets;
  BonusCounter bonus;
  EliminateScore score;
  EliminateSyntheticCounter counter;
  DisplayPositions positions;
  Gate input;  // the board takes touches while it is open
  EliminateTutoral tutorial;
  TurnState loop;
  Outcome outcome;
  Coord interactionIndex;  // the cell of the last move or booster

  Effects effects;
  EliminateScreenShake& shake;
  Elements elements;

 protected:
  engine::Hold hostBar;
};

}  // namespace deriz
