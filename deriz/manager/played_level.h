#pragma once

#include <memory>
#include <vector>

#include "deriz/elements/element_turns.h"
#include "deriz/manager/boosters.h"
#include "deriz/manager/ending.h"
#include "deriz/manager/host_props.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/level_view.h"
#include "deriz/manager/pages.h"
#include "deriz/manager/player_moves.h"
#include "deriz/manager/strategy/planner.h"
#include "deriz/manager/turn_loop.h"
#include "deriz/presentation/pool.h"
#include "deriz/reactions/reaction_families.h"
#include "deriz/rules/move.h"
#include "deriz/rules/rule.h"

namespace deriz {

// Owns all that `LevelRun` names, so that nothing of a level can leak into the next one, and passes on what the board
// and the parts ask of those above them.
class PlayedLevel final : public LevelRun {
 public:
  PlayedLevel(EliminateManager& manager, LoadedLevel level, LevelDifficulty difficulty, int extraMoves, uint64_t seed);
  ~PlayedLevel() override;

  // Builds the pages and starts the first.
  void Open();
  void Update();
  void LateUpdate() { turns.LateUpdate(); }

  const std::vector<MoveResult>& PlannedMoves() const { return dynamicStrategyPropExecuteInforList; }

 private:
  int TargetCount(EliminateItemType itemType, bool includePreCount) const override;
  void AddSyntheticCount(EliminateItemType itemType) override;
  void OnSpecialMade(const EliminateGrid& cell) override { props.TryOpenVideoPropChest(cell); }
  void SetMusicAndSound(bool shouldPlaySound, bool shouldPlayMusic) override;
  void SetWholeInteraction(bool enable) override;

  bool IsDynamicStrategyEnabled() const override { return planner.IsEnabled(); }
  ShapeState JudgeDynamicStrategyShape(const EliminateReactInfo& match) override { return planner.JudgeShape(match); }
  void FallDerizReaction() override { planner.ChangeDerizCount(); }
  void ChoosePropSegment() override;
  void AddCurrentRoundDynamicStrategyPropExecuteInfor() override;

  engine::Random& Random() override { return random; }
  BoardFraming Framing() const override;
  bool HasTemplate(std::string_view name) const override { return pool.HasTemplate(name); }
  engine::Object* GetInstance(std::string_view name, engine::Object& parent) override;
  void ReleaseInstance(engine::Object& instance) override { pool.ReleaseInstance(instance); }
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
  bool IsCollected(EliminateItemType itemType) const override;
  const Grid<bool>* TutoralAllShowGrids() const override { return tutorial.TutoralAllShowGrids(); }
  const Grid<bool>* TutoralMissleGrids() const override { return tutorial.TutoralMissleGrids(); }

  const DisplayPositions& Positions() const override { return positions; }
  void OnTakeOff(EliminateSoundType sound) override { PlaySound(sound); }

  void ListenToModels();
  void OnTargetChanged(int slot);
  void OnTargetCollectDone(int slot, EliminateItemType type);

  // The board and what happens on it. As routines end, they may use the members that are declared before their owner.
  ElementTurns elementTurns;
  Pages pages;
  EliminateRule rules;
  EliminateMove mover;
  ReactionFamilies families;
  EliminateReact reactions;
  Planner planner;
  std::vector<MoveResult> dynamicStrategyPropExecuteInforList;

  // What the player and the host do.
  PlayerMoves player;
  EliminateInteraction interaction;
  Boosters boosters;
  HostProps props;
  Ending ending;
  TurnLoop turns;
  engine::Routines routines;

  std::vector<engine::Hold> subscriptions;

 public:
  const std::unique_ptr<LevelView> display;
};

}  // namespace deriz
