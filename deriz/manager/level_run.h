#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/elements.h"
#include "deriz/manager/bonus_counter.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/gate.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/move_counter.h"
#include "deriz/manager/outcome.h"
#include "deriz/manager/pages.h"
#include "deriz/manager/player_moves.h"
#include "deriz/manager/score.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/manager/targets.h"
#include "deriz/manager/turn_loop.h"
#include "deriz/manager/tutoral.h"
#include "deriz/presentation/display_places.h"
#include "deriz/presentation/effects.h"
#include "deriz/presentation/screen_shake.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/flight_host.h"
#include "deriz/rules/interaction.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"
#include "deriz/rules/rule_host.h"

namespace deriz {

// One play of a level, from `Show` to `Close`. Everything that belongs to it is a member here, so nothing of it can
// leak into the next one. The parts talk to each other directly; the operations below are those that need several.
class LevelRun final : public BoardHost, public RuleHost, public FlightHost {
 public:
  LevelRun(EliminateManager& manager, LoadedLevel level, LevelDifficulty difficulty, int extraMoves, uint64_t seed);
  ~LevelRun();

  // Builds the pages and starts the first.
  void Open();
  void Update();

  EliminatePage& Page() const override { return pages.Current(); }
  std::vector<engine::Touch> Touches() const;  // but for those on what covers the level
  engine::Vec2 ScreenToWorld(engine::Vec2 pixel) const;
  engine::Vec2 WorldToScreen(engine::Vec2 place) const;

  // Goals, as the board sees them: a special piece also counts for the goal `Prop`, and a page has goals of its own.
  bool IsTarget(EliminateItemType itemType) const override;
  int TargetCount(EliminateItemType itemType, bool includePreCount) const override;
  void FreshTarget(EliminateItemType targetType, int count, bool isPreFrush) override;
  // The place of the goal's icon; nothing if the level has no such goal.
  std::optional<engine::Vec3> GetTargetInfo(EliminateItemType targetType) const;
  std::vector<TargetInfo> GetTargetCurrentInfo() const;

  bool AddInteractionCount(int count, bool silent);
  // With its sound.
  void AddBonusCount(int count);
  // A special piece has come onto the board.
  void AddSyntheticCount(EliminateItemType itemType);

  // Without a position they come from the middle. With `timeControl` a repeat within a tenth of a second is dropped.
  void PlaySound(EliminateSoundType sound, bool timeControl = true, int index = 0);
  void PlaySound(EliminateSoundType sound, engine::Vec3 position) override;
  void PlaySound(EliminateItemType itemType, int lifeCount, engine::Vec3 position = {});
  void StopSound(EliminateSoundType sound) { manager.sounds.StopSound(sound, 0); }

  // Shows the tutorial's wave, or with `advance` the next one, and points at its move.
  void ShowTutoral(bool advance, float delay = kNoDelay);

  // The host's own bar, which also stills the display's buttons.
  void SetWholeInteraction(bool enable);
  bool IsWholeInteractionEnabled() const { return !hostBar; }
  engine::Event<bool> wholeInteractionChanged;

  bool IsDynamicStrategyEnabled() const { return planner.IsEnabled(); }
  ShapeState JudgeDynamicStrategyShape(const EliminateReactInfo& match) override { return planner.JudgeShape(match); }
  void FallDerizReaction() { planner.ChangeDerizCount(); }
  // For a move that has just been counted.
  void ChoosePropSegment();
  void AddCurrentRoundDynamicStrategyPropExecuteInfor();
  // Where pieces can go now.
  const FallMaps& CountAndGetFallInfor();
  void OnDynamicStrategyGoWrong() override { loop.RequestRehearsal(); }

  EliminateManager& manager;
  engine::Scene& scene;
  const EliminateSettings& settings;
  Host& host;
  engine::Object& root;  // all that the level shows hangs below it

  const EliminateLevelData data;
  const int number;
  const int playTimes;
  const int subLevelIndex;
  const LevelDifficulty difficulty;
  engine::Random random;  // the one stream of the rules
  const StrategyDraws strategyDraws;

  // Plain models.
  MoveCounter moves;
  Targets targets;
  BonusCounter bonus;
  EliminateScore score;
  EliminateSyntheticCounter counter;
  DisplayPlaces places;
  Gate input;  // the board takes touches while it is open
  EliminateTutoral tutorial;
  TurnLoop loop;

  // The board and what happens on it. Routines touch what stands above their owner as they end.
  Effects effects;
  EliminateScreenShake& shake;
  Elements elements;
  Pages pages;
  EliminateRule rules;
  EliminateMove mover;
  EliminateReact reactions;
  Planner planner;
  std::vector<MoveResult> dynamicStrategyPropExecuteInforList;

  // What the player and the host do.
  PlayerMoves player;
  EliminateInteraction interaction;
  Boosters boosters;
  HostProps props;
  Outcome outcome;
  engine::Routines routines;

  const std::unique_ptr<LevelView> display;

 private:
  engine::Random& Random() override { return random; }
  BoardFraming Framing() const override;
  bool HasTemplate(std::string_view name) const override { return manager.pool.HasTemplate(name); }
  engine::Object* GetInstance(std::string_view name, engine::Object& parent) override;
  void ReleaseInstance(engine::Object& instance) override { manager.pool.ReleaseInstance(instance); }
  void ShowBaseParticle(std::string_view effectName, engine::Vec3 position) override;
  bool IsBabyItemType(EliminateItemType itemType) const override { return settings.IsBabyItemType(itemType); }
  void ItemGenerateTarget(EliminateItem& item, EliminateItemType targetType) override;
  engine::Hold SomeItemWaitToGenerate() override { return loop.SomeItemWaitToGenerate(); }
  bool IsWin() const override { return outcome.IsInWinState(); }
  bool IsSuperExchangeMode() const override { return settings.isSuperExchangeMode; }
  bool ShouldTutoral() const override { return tutorial.ShouldTutoral(); }
  float GetDynamicStrategySpawnSameTypeRate(const EliminateSpawn& spawner) const override;
  void CheckFall(bool isLastCheckFall) override { loop.CheckFall(isLastCheckFall); }
  void MissleLockChanged() override { loop.MissleLockChanged(); }
  void CheckUIPropPrompt() override;
  void OnOneItemDyeChanged() override { loop.CheckGridsReactions(); }
  void OnBubbleChangeItem(EliminateItem& item) override;
  void GridDye(EliminateItem& item) override;
  void OnOneItemDestroy(EliminateItem& destroyedItem) override;
  void OnItemReleased(EliminateItem& item) override;
  void LoopItemDestroyOneRound(EliminateItem& destroyedItem, float delay) override;
  void React(PieceReaction reaction, EliminateItem& item) override;
  std::unique_ptr<PieceElement> MakeElement(EliminateItem& item) override;

  bool IsForbidTap() const override { return player.IsForbidTap(); }
  bool IsCollected(EliminateItemType itemType) const override { return reactions.flights.GetTypeCollector(itemType); }
  const Grid<bool>* TutoralAllShowGrids() const override { return tutorial.TutoralAllShowGrids(); }
  const Grid<bool>* TutoralMissleGrids() const override { return tutorial.TutoralMissleGrids(); }

  const DisplayPlaces& Places() const override { return places; }
  void OnTakeOff(EliminateSoundType sound) override { PlaySound(sound); }

  void ListenToModels();
  void OnTargetChanged(int slot);
  void OnTargetCollectDone(int slot, EliminateItemType type);

  engine::Hold hostBar;
  std::vector<engine::Hold> subscriptions;
};

}  // namespace deriz
