#pragma once

#include <bitset>
#include <utility>

#include "deriz/manager/gate.h"
#include "deriz/reactions/busy.h"
#include "deriz/rules/fall_host.h"
#include "deriz/words/item_type.h"
#include "engine/core/event.h"
#include "engine/core/step.h"

namespace deriz {

class EliminateItem;
class LevelRun;

// How the current move stands, and what has come up since the turn loop's last pass. Every part reports its news here,
// and the next pass acts on it.
class TurnState final : public FallHost {
 public:
  using TypeSet = std::bitset<kItemTypeCount>;

  explicit TurnState(LevelRun& run) : run(run) {}

  void StartPage();
  void DropStartGuard() { startForbidCountDown = 0; }

  // News from the board.
  void CheckFall(bool isLast);
  void MissleLockChanged() { isMissleLockChanged = true; }
  // A piece has landed, appeared or changed its colour: look for matches, a hint and the need to shuffle.
  void CheckGridsReactions();
  void CheckHint() { shouldHint = true; }
  void CheckFresh() { shouldRefresh = true; }
  void OnRefreshComplete();
  void OnOneItemDestroy(EliminateItem& item);
  // While a piece has promised something that it has yet to make, the level doesn't end.
  engine::Hold SomeItemWaitToGenerate() { return waitToGenerate.Bar(); }

  // News from the player.
  void TutoralAfterStable() { shouldGridStableTutoral = true; }
  // The plan for the pieces to come is made again at the end of the step.
  void RequestRehearsal() { shouldDynamicStrategyRehearsal = true; }
  Busy boosterAtWork;
  Busy propsOnTheirWay;  // those that the host sends for an event

  // For the falling code.
  EliminatePage& Page() const override;
  bool ShouldCheckFall() override { return std::exchange(shouldCheckFall, false); }
  bool IsLastCheckFall() override { return std::exchange(isLastCheckFall, false); }
  bool IsMissleLockChanged() override { return std::exchange(isMissleLockChanged, false); }
  void OnOneFallChanged() override { CheckFall(false); }
  void OnLanded() override { CheckGridsReactions(); }
  void OnPlanStuck() override;
  engine::Vec3 OnExit(const EliminateItem& item) override;

  // Only for the turn loop and bonus time, since each call resets the marks of the reactions.
  bool IsPageBusy();
  bool IsPageBusyWithNoFlyingInfo() const;
  bool IsGridsFallLocked() const;
  bool IsLastStateIdle() const { return lastStateIsIdle; }
  // Whether pieces move, react or are about to.
  bool IsActive() const;
  // The last pass found nothing at work and nothing left to do: only the player can change the board now.
  bool IsAtRest() const;

  // The sound of a match, which rises with the depth of the cascade.
  void PlayComboSound();
  int ComboCount() const { return comboCount; }
  void SetComboCount(int count) { comboCount = count; }
  // Whether a single action could have won the level, during the last two moves.
  bool WasAlmostWon() const { return existSomeReactionClearAllTarget; }

  engine::Event<> moveMade;  // by the player; its reactions have begun
  // Where blockers that spread and belts join in.
  engine::Event<const TypeSet&> moveEnding;  // first thing in a move's bookkeeping, with the types that it removed
  engine::Event<> moveDone;                  // after the page and the host have been told

 private:
  friend class TurnLoop;

  LevelRun& run;
  int64_t startForbidCountDown = engine::StepsFor(1.3);  // steps: nothing moves while the display slides in

  bool shouldCheckGridReaction = false;
  bool shouldCheckFall = false;
  bool isLastCheckFall = false;  // the check made when the board has just come to rest
  bool isMissleLockChanged = false;
  bool shouldHint = false;
  bool shouldRefresh = false;  // a board without a move may be shuffled
  bool lastStateIsBusy = false;
  bool lastStateIsIdle = true;
  bool isStartShow = false;      // a page's first stable pass only clears this
  bool interactSucceed = false;  // a move's bookkeeping is open
  bool shouldGridStableTutoral = false;
  bool shouldDynamicStrategyRehearsal = false;
  bool lastPassWasQuiet = false;
  bool existSomeReactionClearAllTarget = false;

  Gate waitToGenerate;   // barred by each piece that has yet to make something
  int comboCount = 0;    // cascades of this move
  int refreshCount = 0;  // shuffles since the last move
  TypeSet destroyedTypes;
};

}  // namespace deriz
