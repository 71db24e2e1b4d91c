// How a piece takes a hit, dies and leaves the board.
#include <algorithm>
#include <cstdlib>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/presentation/spine.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr float kMaxSkeletonDeathTime = 1;

}  // namespace

bool EliminateItem::NormalDestroy(bool isTarget, int reactionIndex, bool destroyDirectly, EliminateItemType hitType,
                                  float delayTime) {
  if (!CanDestroy(hitType)) return false;
  if (element && element->AbsorbsHit(reactionIndex)) return true;
  TellController(hitType, reactionIndex);
  if (DyesAtThisLife()) {
    StartItemDestroy(isTarget, /*destroyDirectly=*/false, delayTime);
    DyeItem(hitType);
    Host().PlaySound(EliminateSoundType::DyeBagDyeing, Position());
  } else {
    StartItemDestroy(isTarget, destroyDirectly, delayTime);
    dyeType = None;
  }
  return true;
}

bool EliminateItem::PropDestroy(bool isTarget, int reactionIndex, EliminateItemType propType) {
  if (!CanDestroy(propType)) return false;
  if (element && element->AbsorbsHit(reactionIndex)) return true;
  if (!NoteReaction(reactionIndex)) return false;
  TellController(propType, reactionIndex);
  StartItemDestroy(isTarget, /*destroyDirectly=*/true, delayDestroyTime);
  return true;
}

bool EliminateItem::ExchangeDestroy(bool isTarget, int reactionIndex) {
  if (!CanInterrupt() || !EnableDestroy(Exchange)) return false;
  TellController(Exchange, reactionIndex);
  StartItemDestroy(isTarget, /*destroyDirectly=*/false, delayDestroyTime);
  return true;
}

bool EliminateItem::SyntheticDestroy(bool isTarget, EliminateGrid* syntheticGrid, int reactionIndex) {
  if (!CanDestroy(All)) return false;
  dyeType = None;
  isWaterBalloonSyntheticDestroy = true;
  if (!EnableSyntheticMove() || !syntheticGrid) {
    return NormalDestroy(isTarget, reactionIndex, /*destroyDirectly=*/true, None, delayDestroyTime);
  }

  dying = true;
  GenerateBubbleItem();
  const Coord offset = syntheticGrid->At() - parentGrid->At();
  look.Sink(std::max(std::abs(offset.h), std::abs(offset.w)));
  Run(SyntheticMove(syntheticGrid->Position(), syntheticGrid != parentGrid));
  return true;
}

engine::Routine EliminateItem::SyntheticMove(engine::Vec3 toPosition, bool shouldMove) {
  const engine::Vec3 start = Position();
  for (float rate = 0; rate < 1; rate += engine::kStep * EliminateMoveConfig::syntheticSpeed) {
    if (shouldMove) SetPosition(engine::Lerp(start, toPosition, rate));
    co_await engine::NextStep{};
  }
  DestroyItem(/*shouldDelay=*/false);
}

bool EliminateItem::ForceDestroy(int reactionIndex, float delay) {
  if (dying) return false;
  for (int spare = lifeIndex; spare > 0 && !dying; --spare) {
    TellController(All, reactionIndex);
    StartItemDestroy(/*isTarget=*/false, /*destroyDirectly=*/false, kNoDelay);
  }
  if (!dying && !definition->isShedByItsObject) TellController(All, reactionIndex);
  if (dying) return true;  // its controller has died, and the piece with it

  // This also ends a piece whose lives would fill up again.
  oneInteractionRoundDestroyed = true;
  Die(/*isTarget=*/false);
  SetOffReactions();
  Leave(/*isTarget=*/false, delay < 0, delay);
  return true;
}

void EliminateItem::ExitDestroy() {
  if (itemType == Penguin) Host().PlaySound(EliminateSoundType::PenguinCollect, Position());
  dying = true;
  Run(DelayDestroyItem(delayDestroyTime, /*shouldDelay=*/false));
}

void EliminateItem::FromControllerDestroy() {
  dying = true;
  DestroyItem(/*shouldDelay=*/false);
}

void EliminateItem::TellController(EliminateItemType hitType, int reactionIndex) {
  if (itemController && itemController->element) {
    itemController->element->FromListenerDestroy(hitType, *this, reactionIndex);
  }
}

void EliminateItem::StartItemDestroy(bool isTarget, bool destroyDirectly, float delayTime) {
  if (removed) return;
  oneInteractionRoundDestroyed = true;
  if (lifeIndex > 0) {
    TakeLife(isTarget);
  } else if (EnableLifeLoop()) {
    RefillLives();
  } else {
    Die(isTarget);
  }
  SetOffReactions();
  if (dying) {
    Leave(isTarget, destroyDirectly, delayTime);
  } else {
    look.animator.SetLife(lifeIndex);
  }
}

void EliminateItem::TakeLife(bool isTarget) {
  SetLifeIndex(lifeIndex - 1);
  look.ChangeSpineAnimator(Entry(), /*shouldActive=*/true, /*isDying=*/false);
  if (!isTarget) look.LifeChangeShowAnimation(PieceLook::kLifeChange);
}

void EliminateItem::RefillLives() {
  SetLifeIndex(totalLifeCount - 1);
  if (definition->behaviour == PieceBehaviour::Generator) animating = true;
  Host().LoopItemDestroyOneRound(*this, definition->loopDelay);
  if (definition->destroyTargetType != None) Host().ItemGenerateTarget(*this, definition->destroyTargetType);
  look.LifeChangeShowAnimation(PieceLook::kLifeChange);
}

void EliminateItem::Die(bool isTarget) {
  dying = true;
  look.ChangeSpineAnimator(0, /*shouldActive=*/true, /*isDying=*/true);
  if (!isTarget) look.LifeChangeShowAnimation(PieceLook::kDestroy);
  GenerateBubbleItem();
}

void EliminateItem::SetOffReactions() {
  if (element) element->OnHit();
  if (definition->onHit != PieceReaction::None) Host().React(definition->onHit, *this);
  if (!dying) return;
  if (!definition->deathEffect.empty()) Host().ShowBaseParticle(definition->deathEffect, Position());
  // A match that has used up water balloons carries out their reaction itself.
  const bool spent = isWaterBalloonSyntheticDestroy && itemType == WaterBalloon;
  if (definition->onDeath != PieceReaction::None && !spent) Host().React(definition->onDeath, *this);
}

// No routine or clip runs on a hidden page, so there a piece is removed at once.
void EliminateItem::Leave(bool isTarget, bool destroyDirectly, float delayTime) {
  if (removed) return;
  const bool fliesAway = isTarget && FlyType() != EliminateFlyType::None;
  if (destroyDirectly || !object.ActiveInTree()) {
    DestroyItem(/*shouldDelay=*/false);
  } else if (isTarget || !look.animator) {
    Run(DelayDestroyItem(delayTime, !fliesAway));
  } else if (definition->enableDelayRelease) {
    Run(look.animator.DelayNormalDestroy(delayTime));
  } else {
    look.animator.NormalDestroy();
  }
}

engine::Routine EliminateItem::DelayDestroyItem(float delay, bool shouldDelay) {
  co_await engine::Seconds(delay);
  DestroyItem(shouldDelay);
}

void EliminateItem::DestroyItem(bool shouldDelay) {
  if (removed || !dying || !object.Active()) return;
  removed = true;
  StopRoutines();
  DestroyListeners();
  RemoveFromController();
  if (parentGrid) parentGrid->RemoveItem(this, /*shouldFrush=*/true);
  if (element) element->OnRemoved();
  Host().OnOneItemDestroy(*this);
  if (!page->Root().Active()) return;

  if (definition->enableDelayRelease && shouldDelay && look.spineAnimator) {
    Run(DelayReleaseItem(kMaxSkeletonDeathTime));
  } else {
    Release();
  }
}

void EliminateItem::DestroyListeners() {
  for (const auto& listener : std::exchange(itemListeners, {})) {
    if (!listener) continue;
    listener->itemController = nullptr;
    listener->dying = true;
    listener->look.ChangeSpineAnimator(0, /*shouldActive=*/true, /*isDying=*/true);
    listener->DestroyItem(/*shouldDelay=*/false);
  }
}

void EliminateItem::RemoveFromController() {
  if (!itemController) return;
  for (auto& listener : itemController->itemListeners) {
    if (listener == this) listener = nullptr;
  }
  itemController = nullptr;
}

engine::Routine EliminateItem::DelayReleaseItem(float delay) {
  engine::Hold awaited;
  if (definition->destroyTargetType != None) awaited = Host().SomeItemWaitToGenerate();
  for (int64_t steps = engine::StepsFor(delay); steps > 0 && look.spineAnimator->IsSpinePlaying(); --steps) {
    co_await engine::NextStep{};
  }
  awaited.End();
  Release();
}

void EliminateItem::Release() {
  if (definition->destroyTargetType != None) Host().ItemGenerateTarget(*this, definition->destroyTargetType);
  DropBubbleItem();
  page->ReleaseItemInstance(*this);
  isPoped = true;
}

void EliminateItem::DyeItem(EliminateItemType colour) {
  if (!IsDerizItemType(colour)) return;
  const auto dyedBag = static_cast<EliminateItemType>(ToInt(DyeOnlyBag) + ToInt(colour));
  dyeType = colour;
  dyedLife = {lifeIndex, dyedBag};
  look.ChangeSpineSkin(ToInt(colour), /*shouldActive=*/false);
  look.PinPicture(PiecePicture(dyedBag, 0));
  look.LifeChangeShowAnimation(PieceLook::kLifeChange);
  Host().OnOneItemDyeChanged();
}

TargetFlyInfo EliminateItem::GetTargetFlyInfo() const {
  TargetFlyInfo info{Position(), object.Scale(), object.Angle(), std::nullopt};
  if (IsBetween(itemType, DogBox1, DogBox5)) info.scale = {1, 1};
  if (itemType == EliminateItemType::Collector || itemType == Penguin) info.scale = {2, 2};
  if (itemType == Penguin) info.delay = delayDestroyTime;
  if (itemType == PiggyBank) {
    // The coin first jumps out of the slot.
    info.position.y += 2;
    info.scale = {1, 1};
    info.delay = 0.6333333f;
  }
  return info;
}

}  // namespace deriz
