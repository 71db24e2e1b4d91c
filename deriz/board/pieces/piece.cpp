// What a piece is and what may be done with it. Hits are in piece_hits.cpp, motion and turns in piece_events.cpp.
#include "deriz/board/pieces/piece.h"

#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// An entry of None admits nothing, not even a hit that has no type.
constexpr bool Admits(EliminateItemType entry, EliminateItemType type) {
  return entry == All || (entry == type && entry != None);
}

}  // namespace

EliminateItem::EliminateItem(engine::Object& object) : Component(object) {}
EliminateItem::~EliminateItem() = default;

void EliminateItem::Define(const PieceDefinition& type, EliminatePage& owner) {
  definition = &type;
  page = &owner;
  itemType = type.itemType;
  totalLifeCount = type.totalLifeCount;
  lifeIndex = totalLifeCount - 1;
  look.Bind(*this);
  element = MakeElement(*this);
}

void EliminateItem::JustSetItemListeners(std::vector<engine::Ref<EliminateItem>> listeners) {
  itemListeners = std::move(listeners);
}

void EliminateItem::InitialItem(EliminateGrid* parent) {
  falling = switching = dying = animating = bornFallLock = itemLock = conveying = exchangeShine = false;
  isPoped = isWaterBalloonSyntheticDestroy = false;
  bubbleItem = nullptr;
  dyeType = None;
  dyedLife.reset();

  parentGrid = parent;
  ResetTransform();

  look.Reset();
  if (itemType == Exchange && Host().IsSuperExchangeMode()) look.PinPicture(PiecePicture(Exchange, "super"));
  SetLifeIndex(totalLifeCount - 1);
  look.animator.SetLife(lifeIndex);
  look.ChangeSpineAnimator(Entry(), /*shouldActive=*/false, /*isDying=*/false);
  if (element && parent) element->OnPlaced();
}

BoardHost& EliminateItem::Host() const { return page->Host(); }

engine::Vec3 EliminateItem::Position() const { return page->Origin() + object.Position(); }

void EliminateItem::SetPosition(engine::Vec3 position) { object.SetPosition(position - page->Origin()); }

void EliminateItem::ResetTransform() {
  if (parentGrid) SetPosition(parentGrid->Position());
  object.SetAngle(0);
  object.SetScale(1);
}

void EliminateItem::SetSortingOrder(int gridH, int gridW) {
  const int row = definition->isSortingOrderHAscending ? gridH : MAX_GRID_HEIGHT - gridH;
  const int column = definition->isSortingOrderWAscending ? gridW : MAX_GRID_WIDTH - gridW;
  look.SetSortingOrder(column + MAX_GRID_WIDTH * row);
  look.SetCell(gridH, gridW);
}

void EliminateItem::SetLifeIndex(int index) {
  lifeIndex = index;
  look.ShowLife(itemType, Entry());
}

void EliminateItem::ResetTotalLifeCount(int count) {
  // A piggy bank fills up again anyway, and never runs out.
  if (itemType == PiggyBank) return;
  totalLifeCount = count;
  livesWereReset = true;
  SetLifeIndex(count - 1);
}

int EliminateItem::BroadLifeCount() const {
  return (element ? element->LifeCount() : std::nullopt).value_or(lifeIndex + 1);
}

int EliminateItem::GetListenerLifeCount() const {
  int count = 0;
  for (int life = 0; life < totalLifeCount; ++life) count += definition->destroyRestrictType[life] != None;
  return count;
}

EliminateItemType EliminateItem::TargetType() const {
  return dyedLife && dyedLife->lifeIndex == Entry() ? dyedLife->target : definition->targetType[Entry()];
}

EliminateItemType EliminateItem::TargetTypeOnDestroy() const {
  return dyedLife && dyedLife->lifeIndex == 0 ? dyedLife->target : definition->targetType[0];
}

EliminateItemType EliminateItem::DestroyRestrictType() const {
  return Entry() == 0 && lastLifeRestriction ? *lastLifeRestriction : definition->destroyRestrictType[Entry()];
}

bool EliminateItem::DerizInfluence(EliminateItemType type) const {
  return Admits(Entry() == 0 && lastLifeInfluence ? *lastLifeInfluence : definition->derizInfluence[Entry()], type);
}

bool EliminateItem::PropInfluence(EliminateItemType type) const {
  return Admits(definition->propInfluence[Entry()], type);
}

void EliminateItem::UnLockItem() {
  itemLock = false;
  Host().CheckFall(/*isLastCheckFall=*/false);
}

bool EliminateItem::ExchangeShine() {
  if (!CanInterrupt() || exchangeShine) return false;
  exchangeShine = true;
  return true;
}

void EliminateItem::ExchangeShineOver() {
  exchangeShine = false;
  look.animator.StopShineShake();
}

bool EliminateItem::CanFall() const {
  return !dying && !switching && !bornFallLock && !itemLock && !exchangeShine && !falling && !conveying &&
         object.Active();
}

bool EliminateItem::EnableDestroy(EliminateItemType destroyItemType) const {
  if (element) {
    if (const std::optional<bool> answer = element->EnableDestroy(destroyItemType)) return *answer;
  }
  const EliminateItemType restriction = DestroyRestrictType();
  if (restriction == None) return DyesAtThisLife() && IsDerizItemType(destroyItemType);
  return destroyItemType == All || Admits(restriction, destroyItemType);
}

bool EliminateItem::CanDestroy(EliminateItemType destroyItemType) const {
  return !itemLock && CanPropDestroyWithNoLock(destroyItemType);
}

bool EliminateItem::CanPropDestroyWithNoLock(EliminateItemType destroyItemType) const {
  return TakesHitsNow() && !exchangeShine && EnableDestroy(destroyItemType);
}

bool EliminateItem::TakesHitsNow() const {
  return !dying && !switching && (!animating || definition->isHitWhileAnimating) && object.Active();
}

bool EliminateItem::NoteReaction(int reactionIndex) {
  if (reactionIndex == kNoReaction) return true;
  if (ContainReactionIndex(reactionIndex)) return false;
  oneRoundControllerDestroyReactionMap.push_back(reactionIndex);
  return true;
}

bool EliminateItem::ContainReactionIndex(int reactionIndex) const {
  return std::ranges::find(oneRoundControllerDestroyReactionMap, reactionIndex) !=
         oneRoundControllerDestroyReactionMap.end();
}

}  // namespace deriz
