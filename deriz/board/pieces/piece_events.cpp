// What a piece does between hits: births, falls, waves, taps, the course of a turn, and bubbles.
#include <array>
#include <cmath>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/presentation/spine.h"
#include "deriz/words/bezier.h"
#include "deriz/words/move_config.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

using engine::Vec2;

// Three quadratic curves that share their ends: out with the push, back past the middle, and to rest.
using WavePoints = std::array<Vec2, 7>;

WavePoints WaveFrom(Vec2 start, Vec2 force) {
  const Vec2 out = start + force / (10 * Length(start) + 1);
  const Vec2 back = Normalized(start + out) * -0.152f;
  const Vec2 again = Normalized(back) * -0.038f;
  return {start, out, (out + back) / 2, back, (back + again) / 2, again, Vec2{}};
}

engine::Routine BesierWave(engine::Object& wave, WavePoints points, float delay) {
  static constexpr int kQuadratic[] = {1, 2, 1};
  co_await engine::Seconds(delay);
  for (size_t first = 0; first + 2 < points.size(); first += 2) {
    const std::span<const Vec2> curve(&points[first], 3);
    const float outline = Distance(curve[0], curve[1]) + Distance(curve[1], curve[2]) + Distance(curve[0], curve[2]);
    const float speed = EliminateMoveConfig::waveSpeed / (outline + 1);
    for (float rate = 0; rate < 1; rate += engine::kStep * speed) {
      wave.SetPosition(GetBesierPoint(kQuadratic, curve, rate));
      co_await engine::NextStep{};
    }
  }
  wave.SetPosition(points.back());
}

bool IsHorizontal(EliminateDirection direction) {
  return direction == EliminateDirection::Left || direction == EliminateDirection::Right;
}

// None for an exact diagonal.
EliminateDirection MainDirection(engine::Vec3 offset) {
  using enum EliminateDirection;
  if (std::abs(offset.y) > std::abs(offset.x)) return offset.y > 0 ? Up : Down;
  if (std::abs(offset.y) < std::abs(offset.x)) return offset.x > 0 ? Right : Left;
  return None;
}

// Keeps the level undecided until the bubble's new colour is shown, since a match with it may still win.
engine::Routine AwaitBubbleChange(BoardHost& host) {
  constexpr double kLongerThanItsClip = 0.35;
  const engine::Hold awaited = host.SomeItemWaitToGenerate();
  co_await engine::Seconds(kLongerThanItsClip);
}

}  // namespace

void EliminateItem::Born(bool isPropBorn, bool shouldLock, bool isBonusTime) {
  if (!look.animator) return;
  if (shouldLock) animating = bornFallLock = true;
  look.animator.Born(isPropBorn, isBonusTime);
}

void EliminateItem::StartFall(bool isSpawnFall) {
  falling = true;
  animating = false;
  const EliminateDirection direction = parentGrid->GetCurrentDirection();
  if (auto* clips = look.Show().Get<engine::ClipPlayer>())
    clips->Set("aside", IsHorizontal(direction) ? ToInt(direction) : 0);
  look.animator.StartFall(isSpawnFall);
  if (look.spineAnimator) look.spineAnimator->Fall();
}

void EliminateItem::FinishFall() {
  falling = false;
  if (!object.Active()) return;
  look.animator.FinishFall(parentGrid->GetCurrentDirection());
  if (look.spineAnimator) look.spineAnimator->FallFinish();
  if (itemController) itemController->FinishFall();
}

void EliminateItem::SomeItemFallToSameGrid() {
  if (element) element->SomeItemFallToSameGrid();
}

void EliminateItem::Wave(engine::Vec3 influenceForce, float delay) {
  wave.Stop();
  engine::Object& moved = look.GetWaveTransform();
  wave = Run(BesierWave(moved, WaveFrom(moved.Position().XY(), influenceForce.XY()), delay));
}

void EliminateItem::Clicked() {
  look.Click();
  if (element) element->OnClicked();
  if (itemController) itemController->Clicked();
}

void EliminateItem::SwitchFailed(engine::Vec3 startPosition, engine::Vec3 endPosition) {
  const EliminateDirection direction = MainDirection(endPosition - startPosition);
  if (EnableSwitch() && direction != EliminateDirection::None) look.SwitchFail(direction);
}

void EliminateItem::LightningStart() {
  if (dying) return;
  look.ChangeState(EliminateAnimator::animaStateIdleName, EliminateAnimator::animaLightningShakeStateName);
  if (element) element->OnLightning(/*strikes=*/true);
}

void EliminateItem::LightningEnd() {
  if (dying) return;
  look.ChangeState(EliminateAnimator::animaLightningShakeStateName, EliminateAnimator::animaStateIdleName);
  if (element) element->OnLightning(/*strikes=*/false);
}

void EliminateItem::ClipEvent(std::string_view name) {
  static constexpr std::pair<std::string_view, void (EliminateItem::*)()> kEvents[] = {
      {"OnItemSwitchToIdle", &EliminateItem::DisableAnimator},
      {"OnItemFallFinishAnimaDone", &EliminateItem::OnFallFinishAnimaDone},
      {"OnItemDestroyAnimaDone", &EliminateItem::OnDestroyAnimaDone},
      {"OnItemBornLockAnimaDone", &EliminateItem::OnBornLockDone},
      {"OnItemBornAnimaDone", &EliminateItem::OnBornAnimaDone},
      {"AnimationDone", &EliminateItem::AnimationDone},
      {"OnLifeChangeIdleAnimationDone", &EliminateItem::OnLifeChangeAnimationDone},
      {"OnLifeChangeDestroyAnimationDone", &EliminateItem::OnLifeChangeAnimationDone},
      {"OnBubbleChangeShowDone", &EliminateItem::OnBubbleChangeShowAnimateDone},
      {"OnGingerBreadShow", &EliminateItem::OnGingerBreadShow},
      {"OnGingerBreadHide", &EliminateItem::OnGingerBreadHide},
  };
  for (const auto& [event, handle] : kEvents) {
    if (event == name) return (this->*handle)();
  }
}

void EliminateItem::DisableAnimator() {
  animating = bornFallLock;
  if (!bornFallLock && !falling && !dying) look.animator.SetEnable(false);
}

void EliminateItem::OnBornLockDone() {
  bornFallLock = false;
  if (parentGrid) Host().CheckFall(/*isLastCheckFall=*/false);
}

void EliminateItem::OnBubbleChangeShowAnimateDone() { Host().OnBubbleChangeItem(*this); }

void EliminateItem::OnOneInteractionDoneBeforeReaction() {
  oneInteractionRoundDestroyed = false;
  if (itemController) itemController->OnOneInteractionDoneBeforeReaction();
  if (element) element->OnOneInteractionDoneBeforeReaction();
}

void EliminateItem::OnOneInteractionDoneAfterReaction() {
  if (element) element->OnOneInteractionDoneAfterReaction();
  if (itemController) itemController->OnOneInteractionDoneAfterReaction();
}

void EliminateItem::OnOneInteractionDone() {
  if (dying || !object.Active()) return;
  if (element) element->OnOneInteractionDone();
  if (bubbleItem) BubbleChangeItem();
  oneRoundControllerDestroyReactionMap.clear();
  if (itemController) itemController->OnOneInteractionDone();
}

void EliminateItem::OnOneInteractionReactionDone() {
  if (element) element->OnOneInteractionReactionDone();
  if (itemController) itemController->OnOneInteractionReactionDone();
}

void EliminateItem::OnTargetCollectDone(EliminateItemType collectItemType) {
  if (element && object.Active()) element->OnTargetCollectDone(collectItemType);
}

void EliminateItem::OnItemGenerateEnough(EliminateItemType generateType) {
  if (element) element->OnItemGenerateEnough(generateType);
}

void EliminateItem::SetBubbleItem(engine::Object& bubble, EliminateItem& bubbleChangeItem, bool isSetRound) {
  bubbleItem = bubbleChangeItem;
  bubbleGO = bubble;
  isBubbleSetRound = isSetRound;
  bubble.SetParent(look.GetWaveTransform(), engine::Keep::Local);
  bubble.SetPosition({});
  bubble.SetAngle(0);
  bubble.SetScale(1);
}

void EliminateItem::BubbleChangeItem() {
  if (std::exchange(isBubbleSetRound, false)) return;
  // No change while something is still at work on the piece, as after a quick next move: it must find the piece in its
  // cell.
  if (switching || falling || conveying || itemLock || exchangeShine) return;
  EliminateItem& hidden = *bubbleItem;
  EliminateGrid& cell = *parentGrid;
  hidden.object.SetActive(true);
  cell.RemoveItem(this, /*shouldFrush=*/false);
  cell.ReplaceItem(&hidden, {.shouldResetTrans = true});
  if (bubbleGO) bubbleGO->SetActive(false);
  if (hidden.bubbleGO) hidden.bubbleGO->SetActive(true);
  look.animator.BubbleChangeHide();
  hidden.look.animator.BubbleChangeShow();
  hidden.Run(AwaitBubbleChange(Host()));
  Host().PlaySound(EliminateSoundType::BubbleMachineBubbleDrop, Position());
}

void EliminateItem::GenerateBubbleItem() {
  if (!bubbleItem) return;
  Host().React(PieceReaction::GenerateBubbleTargetFly, *this);
  DropBubbleItem();
}

void EliminateItem::DropBubbleItem() {
  if (!bubbleItem) return;
  EliminateItem& other = *std::exchange(bubbleItem, nullptr);
  // The other piece is in a cell only if a late blast has hit the hidden one of the two, and if no belt has carried it
  // away.
  EliminateGrid* cell = other.parentGrid;
  if (cell && cell->GetItemInLayer(other.GetItemLayer()) == &other) cell->RemoveItem(&other, /*shouldFrush=*/true);
  if (bubbleGO) Host().ReleaseInstance(*bubbleGO);
  if (other.bubbleGO) Host().ReleaseInstance(*other.bubbleGO);
  page->ReleaseItemInstance(other);
}

}  // namespace deriz
