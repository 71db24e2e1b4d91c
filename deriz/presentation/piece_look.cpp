#include "deriz/presentation/piece_look.h"

#include "deriz/presentation/effect_helpers.h"
#include "deriz/presentation/messager.h"
#include "deriz/presentation/spine.h"
#include "deriz/words/constants.h"
#include "deriz/words/goal_types.h"
#include "deriz/words/item_names.h"
#include "engine/core/object.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clip_player.h"

namespace deriz {
namespace {

// More than the largest difference between the orders of two cells.
constexpr int kLiftStep = 2 * GetTotalGridCount();

template <class C>
C* ComponentAt(const engine::Object& object, std::string_view path) {
  const engine::Object* part = object.Find(path);
  return part ? part->Get<C>() : nullptr;
}

}  // namespace

std::string PiecePicture(EliminateItemType itemType, int lifeIndex) {
  return PiecePicture(itemType, std::to_string(lifeIndex));
}

std::string PiecePicture(EliminateItemType itemType, std::string_view state) {
  return std::string("pieces/").append(ItemTypeName(itemType)).append("_").append(state);
}

std::string TargetPicture(EliminateItemType targetType) {
  for (const EliminateItemType type : {targetType, MergeNoNecessaryType(targetType)}) {
    if (const std::string_view icon = EliminateConstant::TargetPath(type); !icon.empty()) return std::string(icon);
  }
  return PiecePicture(targetType, 0);
}

void PieceLook::Bind(engine::Component& piece) {
  sortingGroup = piece.object.Get<engine::SortingGroup>();
  sortingOrders = piece.object.All<EliminateSortingOrder>();
  waveTransform = &piece.object.Need("wave");
  showGO = &waveTransform->Need("show");
  animator.InitialAnimator(showGO->Get<engine::ClipPlayer>());
  lifeAnimator = ComponentAt<engine::ClipPlayer>(*showGO, "lifeChangeShow");
  promptGlowRenderer = ComponentAt<engine::Sprite>(*showGO, "glow");
  spriteRenderer = ComponentAt<engine::Sprite>(*showGO, lifeAnimator ? "lifeChangeShow" : "");

  if (animator) showGO->Need<EliminateMessager>().item = &piece;
  if (lifeAnimator) lifeAnimator->object.Need<EliminateMessager>().item = &piece;

  // Both skeletons are set up. The last one found is the one that changes with the lives.
  for (const char* path : {"lifeChangeShow/spine", "spine"}) {
    auto* found = ComponentAt<EliminateSpine>(*showGO, path);
    if (!found) continue;
    spineAnimator = found;
    spineAnimator->InitialSpine();
    spineAnimator->InitializeFall();
  }
}

void PieceLook::Reset() {
  ResetWaveTransform();
  HidePromptGlow();
  animator.PlayDefaultIdle();
  LifeChangeShowAnimation(EliminateAnimator::animaStateIdleName);
}

void PieceLook::ResetWaveTransform() {
  waveTransform->SetPosition({});
  waveTransform->SetAngle(0);
  waveTransform->SetScale(1);
  waveTransform->pose.alpha = 1;
}

void PieceLook::ShowLife(EliminateItemType itemType, int lifeIndex) {
  if (spriteRenderer && !pinned) spriteRenderer->SetPicture(PiecePicture(itemType, lifeIndex));
  if (auto* streak = ComponentAt<engine::Sprite>(*showGO, "streak")) {
    streak->SetPicture(IsDerizItemType(itemType) ? PiecePicture(itemType, "fall") : "pieces/fall");
  }
}

void PieceLook::PinPicture(std::string_view picture) {
  pinned = true;
  if (spriteRenderer) spriteRenderer->SetPicture(picture);
}

void PieceLook::SetSortingOrder(int order) {
  cellOrder = order;
  if (sortingGroup) sortingGroup->order = cellOrder + lift * kLiftStep;
}

void PieceLook::SetCell(int gridH, int gridW) {
  for (EliminateSortingOrder* part : sortingOrders) part->SetSortingOrder(gridH, gridW);
}

void PieceLook::Upper() {
  lift = 1;
  SetSortingOrder(cellOrder);
}

void PieceLook::Sink(int distance) {
  lift = -distance;
  SetSortingOrder(cellOrder);
}

void PieceLook::SetGlow(bool shown) {
  if (promptGlowRenderer) promptGlowRenderer->object.SetActive(shown);
}

void PieceLook::Click() {
  animator.PlayClick();
  PlayOnIdleLifeAnimator(EliminateAnimator::animaClickName);
}

void PieceLook::SwitchFail(EliminateDirection direction) {
  animator.PlaySwitchFail(direction);
  PlayOnIdleLifeAnimator(EliminateAnimator::SwitchFailState(direction));
}

void PieceLook::PlayOnIdleLifeAnimator(std::string_view state) {
  if (EliminateAnimator::IsPlayClip(lifeAnimator, EliminateAnimator::animaClipIdleName)) LifeChangeShowAnimation(state);
}

void PieceLook::ChangeState(std::string_view from, std::string_view to) {
  engine::ClipPlayer* player = animator ? animator.Player() : lifeAnimator;
  if (EliminateAnimator::IsPlayState(player, from)) EliminateAnimator::Play(player, to);
}

void PieceLook::LifeChangeShowAnimation(std::string_view showStateName) {
  EliminateAnimator::Play(lifeAnimator, showStateName);
}

void PieceLook::RestLifeAnimator() {
  if (lifeAnimator) lifeAnimator->enabled = false;
}

bool PieceLook::ChangeSpineAnimator(int lifeIndex, bool shouldActive, bool isDying) {
  if (!spineAnimator || !spineAnimator->LifeChanged(lifeIndex, isDying)) return false;
  spineAnimator->ActiveAnimator(shouldActive);
  return true;
}

void PieceLook::ChangeSpineSkin(int index, bool shouldActive) {
  if (!spineAnimator) return;
  spineAnimator->ChangeSkin(index);
  spineAnimator->ActiveAnimator(shouldActive);
}

}  // namespace deriz
