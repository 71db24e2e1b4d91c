#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "deriz/board/pieces/piece_element.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/words/piece_definition.h"
#include "engine/core/object.h"

namespace deriz {

class BoardHost;
class ControllerMove;
class EliminateGrid;
class EliminatePage;

// Where a collected piece's flight begins.
struct TargetFlyInfo {
  engine::Vec3 position;
  engine::Vec2 scale{1, 1};
  float angle = 0;
  std::optional<float> delay;  // only from pieces that have something to show first
};

// A piece on the board: a definition that all of its type share, and the state of this one. Pages make pieces
// (EliminatePage::GetItemInstance). Once a piece has gone its Refs are empty, but it can be read until the step ends.
class EliminateItem : public engine::Component {
 public:
  static constexpr float delayDestroyTime = 0.1f;

  explicit EliminateItem(engine::Object& object);
  ~EliminateItem() override;

  // Puts it at rest, with all its lives, at the position of the cell, whose slot doesn't change.
  void InitialItem(EliminateGrid* parent);

  // What it is.
  const PieceDefinition& Definition() const { return *definition; }
  EliminateItemType GetItemType() const { return dyeType == EliminateItemType::None ? itemType : dyeType; }
  EliminateItemType GetOriginItemType() const { return itemType; }
  EliminateItemType DyeType() const { return dyeType; }
  EliminateLayer GetItemLayer() const { return definition->layer; }
  bool EnableDeriz() const { return definition->enableDeriz; }
  bool EnableSwitch() const { return definition->enableSwitch; }
  bool EnableDoubleTap() const { return definition->enableDoubleTap; }
  bool EnableGenerateItem() const { return definition->enableGenerateItem; }
  bool FreezeDeriz() const { return definition->freezeDeriz; }
  bool FreezeSwitch() const { return definition->freezeSwitch; }
  bool FreezeDoubleTap() const { return definition->freezeDoubleTap; }
  bool EnableFall() const { return definition->enableFall; }
  bool FreezeFall() const { return definition->freezeFall; }
  bool EnableWave() const { return definition->enableWave; }
  bool FreezeWave() const { return definition->freezeWave; }
  bool EnableGrassSpread() const { return definition->enableGrassSpread; }
  bool FreezeVirusSpread() const { return definition->freezeVirusSpread; }
  bool FreezePlasticineSpread() const { return definition->freezePlasticineSpread; }
  bool IgnoreCover() const { return definition->ignoreCover; }
  bool EnableLifeLoop() const { return definition->enableLifeLoop; }
  bool EnableSyntheticMove() const { return definition->enableSyntheticMove; }
  bool EnableSpreadInfluence() const { return definition->enableSpreadInfluence; }
  bool EnableSecondDestroy() const { return definition->enableSecondDestroy; }
  bool EnableParticleFollow() const { return definition->enableParticleFollow; }
  bool PlayParticleWhenTargetFly() const { return definition->playParticleWhenTargetFly; }

  // Lives. The index counts down to 0, the last life.
  int LifeIndex() const { return lifeIndex; }
  void SetLifeIndex(int index);
  int TotalLifeCount() const { return totalLifeCount; }
  // Gives it this many lives, each of them like its last.
  void ResetTotalLifeCount(int count);
  // The hits that it still needs.
  int BroadLifeCount() const;
  // How many of its lives can be taken by hits.
  int GetListenerLifeCount() const;

  // What holds for its current life.
  EliminateItemType TargetType() const;
  EliminateFlyType FlyType() const { return definition->flyType[Entry()]; }
  int StepAdd() const { return definition->stepAdd[Entry()]; }
  int LifeHitWeight() const { return definition->lifeHitWeights[lifeIndex]; }
  bool FreezeGrassSpread() const { return definition->freezeGrassSpread[Entry()]; }
  bool StopLineInfluence() const { return definition->stopLineInfluence[Entry()]; }
  bool DerizInfluence(EliminateItemType type) const;
  bool PropInfluence(EliminateItemType type) const;
  EliminateItemType DestroyRestrictType() const;
  // And for its last.
  EliminateItemType TargetTypeOnDestroy() const;
  EliminateFlyType FlyTypeOnDestroy() const { return definition->flyType[0]; }
  void SetLastLifeRestriction(EliminateItemType type) { lastLifeRestriction = type; }

  // Where it is. Positions are in the world.
  EliminateGrid* GetContainGrid() const { return parentGrid; }
  void JustSetParentGrid(EliminateGrid* grid) { parentGrid = grid; }
  EliminatePage& Page() const { return *page; }
  BoardHost& Host() const;
  engine::Vec3 Position() const;
  void SetPosition(engine::Vec3 position);
  // Moves it to the position of its cell, upright and at its normal size.
  void ResetTransform();
  void SetSortingOrder(int gridH, int gridW);
  PieceLook& Look() { return look; }

  // What it is doing.
  bool IsDying() const { return dying; }
  bool IsFalling() const { return falling; }
  bool IsSwitching() const { return switching; }
  bool IsConveying() const { return conveying; }
  bool IsItemLocked() const { return itemLock; }
  bool IsPoped() const { return isPoped; }
  bool WasHitThisTurn() const { return oneInteractionRoundDestroyed; }
  void Dying() { dying = true; }
  void SetSwitching(bool isSwitch) { switching = isSwitch; }
  void SetAnimating(bool isAnimating) { animating = isAnimating; }
  void StartConvey() { conveying = true; }
  void FinishConvey() { conveying = false; }
  void LockItem() { itemLock = true; }
  void UnLockItem();
  void SetPop(bool popped) { isPoped = popped; }
  // Marks it as picked by a colour ball. Returns false if it is busy with something else.
  bool ExchangeShine();
  void ExchangeShineOver();

  // What may be done with it.
  bool CanInterrupt() const { return !dying && !switching && !animating && !itemLock && object.Active(); }
  bool IsItemBusy() const { return !CanInterrupt() || exchangeShine || falling || conveying; }
  bool CanFall() const;
  bool TakesHitsNow() const;
  bool EnableDestroy(EliminateItemType destroyItemType) const;
  bool CanDestroy(EliminateItemType destroyItemType) const;
  bool CanPropDestroyWithNoLock(EliminateItemType destroyItemType) const;
  bool ContainReactionIndex(int reactionIndex) const;
  // Notes that this reaction hits it. Returns false if the reaction has hit it before.
  bool NoteReaction(int reactionIndex);

  // Hits. Each returns true if the piece has taken it. `isTarget`: a copy will fly to a goal, so the piece shows no
  // death of its own. `destroyDirectly`: it goes at once. The reaction index may be `kNoReaction`.
  bool NormalDestroy(bool isTarget, int reactionIndex, bool destroyDirectly, EliminateItemType hitType,
                     float delayTime);
  bool PropDestroy(bool isTarget, int reactionIndex, EliminateItemType propType);
  // The three hits of a colour ball also reach a piece that it has marked with `ExchangeShine`.
  bool ExchangeDestroy(bool isTarget, int reactionIndex);
  bool RuinDestroy(bool isTarget, int reactionIndex) { return ExchangeDestroy(isTarget, reactionIndex); }
  bool SyntheticAfterExchangeDestroy(bool isTarget, int reactionIndex) {
    return ExchangeDestroy(isTarget, reactionIndex);
  }
  bool SyntheticDestroy(bool isTarget, EliminateGrid* syntheticGrid, int reactionIndex);
  // Takes all lives, whatever the piece allows. With a negative delay it is gone when the call returns.
  bool ForceDestroy(int reactionIndex, float delay);
  void ExitDestroy();
  // Removes an object that is finished, or a part that its object no longer needs, at once and without a hit.
  void FromControllerDestroy();
  // Takes one life without checking whether it can be hit.
  void StartItemDestroy(bool isTarget, bool destroyDirectly, float delayTime);
  // Takes a dying piece off the board. With `shouldDelay` it stays in sight until its skeleton has finished.
  void DestroyItem(bool shouldDelay);
  void DyeItem(EliminateItemType colour);
  TargetFlyInfo GetTargetFlyInfo() const;

  // Motion.
  void Born(bool isPropBorn, bool shouldLock, bool isBonusTime);
  void StartFall(bool isSpawnFall);
  void FallTo(EliminateGrid& toG) { parentGrid = &toG; }
  void FinishFall();
  void SomeItemFallToSameGrid();
  void Wave(engine::Vec3 influenceForce, float delay);
  void Clicked();
  // Called when the animation that kept it busy is over.
  void AnimationDone() { animating = false; }
  void OnSpineAnimateDone(int /*trackIndex*/) { AnimationDone(); }
  void SwitchFailed(engine::Vec3 startPosition, engine::Vec3 endPosition);
  void LightningStart();
  void LightningEnd();
  void PlayExchangeShineHitAnimation() { look.animator.ShineShake(); }
  void Upper() { look.Upper(); }

  // The course of a turn, in this order.
  void OnOneInteractionDoneBeforeReaction();
  void OnOneInteractionDoneAfterReaction();
  void OnOneInteractionDone();
  void OnOneInteractionReactionDone();
  void OnTargetCollectDone(EliminateItemType collectItemType);
  void OnItemGenerateEnough(EliminateItemType generateType);

  void ClipEvent(std::string_view name) override;

  // A piece in a bubble changes places with a hidden one after every turn. With `isSetRound`, it begins in the next
  // turn.
  void SetBubbleItem(engine::Object& bubble, EliminateItem& bubbleChangeItem, bool isSetRound);
  bool ExistBubbleItem() const { return static_cast<bool>(bubbleItem); }

  // An object of several cells is a controller with a listener in each cell. Listeners pass their hits on.
  EliminateItem* GetItemController() const { return itemController.Get(); }
  void SetItemController(EliminateItem* controller) { itemController = controller; }
  const std::vector<engine::Ref<EliminateItem>>& GetListeners() const { return itemListeners; }
  void JustSetItemListeners(std::vector<engine::Ref<EliminateItem>> listeners);
  // Only an object that falls has one.
  ControllerMove* GetControllerMove() const { return controllerMove.get(); }
  void SetControllerMove(std::shared_ptr<ControllerMove> move) { controllerMove = std::move(move); }
  PieceElement* Element() const { return element.get(); }

  static constexpr int kUnplanned = -1;
  int dynamicStrategyID = kUnplanned;  // which of the planned pieces it is

 private:
  friend class PieceStock;

  void Define(const PieceDefinition& type, EliminatePage& owner);
  // Which entry of its definition's lists holds now.
  int Entry() const { return definition->oneType || livesWereReset ? 0 : lifeIndex; }
  bool DyesAtThisLife() const { return definition->enableDye[livesWereReset ? 0 : lifeIndex]; }

  void TellController(EliminateItemType hitType, int reactionIndex);
  void TakeLife(bool isTarget);
  void RefillLives();
  void Die(bool isTarget);
  void SetOffReactions();
  void Leave(bool isTarget, bool destroyDirectly, float delayTime);
  void DestroyListeners();
  void RemoveFromController();
  void Release();
  engine::Routine DelayDestroyItem(float delay, bool shouldDelay);
  engine::Routine DelayReleaseItem(float delay);
  engine::Routine SyntheticMove(engine::Vec3 toPosition, bool shouldMove);

  // What its clips report.
  void DisableAnimator();
  void OnBornLockDone();
  void OnBornAnimaDone() { AnimationDone(); }
  void OnFallFinishAnimaDone() { look.animator.OnFallFinishAnimaDone(falling); }
  void OnDestroyAnimaDone() { DestroyItem(true); }
  void OnLifeChangeAnimationDone() { look.RestLifeAnimator(); }
  void OnBubbleChangeShowAnimateDone();
  void OnGingerBreadShow() { lastLifeRestriction = lastLifeInfluence = EliminateItemType::All; }
  void OnGingerBreadHide() { lastLifeRestriction = lastLifeInfluence = EliminateItemType::None; }

  void GenerateBubbleItem();
  void DropBubbleItem();
  void BubbleChangeItem();

  const PieceDefinition* definition = nullptr;
  EliminatePage* page = nullptr;
  EliminateGrid* parentGrid = nullptr;
  EliminateItemType itemType = EliminateItemType::None;
  EliminateItemType dyeType = EliminateItemType::None;
  int lifeIndex = 0;
  int totalLifeCount = 1;

  bool falling = false, switching = false, dying = false, animating = false;
  bool bornFallLock = false, itemLock = false, conveying = false, exchangeShine = false;
  bool isPoped = true;
  bool livesWereReset = false;
  bool oneInteractionRoundDestroyed = false;    // hit in this turn
  bool isWaterBalloonSyntheticDestroy = false;  // used up by a synthesis
  bool isBubbleSetRound = false;
  bool removed = false;   // from the board
  bool released = false;  // to the pool

  // What it has changed about itself.
  std::optional<EliminateItemType> lastLifeRestriction;
  std::optional<EliminateItemType> lastLifeInfluence;
  struct DyedLife {
    int lifeIndex;
    EliminateItemType target;
  };
  std::optional<DyedLife> dyedLife;

  std::vector<int> oneRoundControllerDestroyReactionMap;  // the reactions that have hit it in this turn
  engine::Ref<EliminateItem> itemController;
  std::vector<engine::Ref<EliminateItem>> itemListeners;
  std::shared_ptr<ControllerMove> controllerMove;
  engine::Ref<EliminateItem> bubbleItem;
  engine::Ref<engine::Object> bubbleGO;
  std::unique_ptr<PieceElement> element;
  engine::Handle wave;
  PieceLook look;
};

}  // namespace deriz
