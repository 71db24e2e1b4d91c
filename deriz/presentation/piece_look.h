#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "deriz/presentation/animator.h"
#include "deriz/words/item_type.h"

namespace engine {
class Component;
class Object;
class SortingGroup;
class Sprite;
}  // namespace engine

namespace deriz {

class EliminateSortingOrder;
class EliminateSpine;

// The picture of a type at one life ("pieces/Cookie2_1"), or in a state that has a name ("pieces/PiggyBank_closed").
std::string PiecePicture(EliminateItemType itemType, int lifeIndex);
std::string PiecePicture(EliminateItemType itemType, std::string_view state);
// The icon of a goal. A type without one of its own takes that of the goal it counts for, or else its piece's picture.
std::string TargetPicture(EliminateItemType targetType);

// What is seen of a piece. Below its object, "wave" is moved by blasts and hints, and "wave/show" by its clips. "show"
// may hold a "glow" for hints, a "lifeChangeShow" that plays the loss of a life, and a skeleton "spine".
class PieceLook {
 public:
  // States of "lifeChangeShow".
  static constexpr std::string_view kLifeChange = "life_change";
  static constexpr std::string_view kDestroy = "destroy";

  // The events of the parts' clips go to `piece`.
  void Bind(engine::Component& piece);
  // Puts everything back at rest.
  void Reset();

  engine::Object& GetWaveTransform() const { return *waveTransform; }
  engine::Object& Show() const { return *showGO; }
  void ResetWaveTransform();

  void ShowLife(EliminateItemType itemType, int lifeIndex);
  // Shows this picture whatever becomes of its lives.
  void PinPicture(std::string_view picture);

  void SetSortingOrder(int order);
  // Sets the order of those parts that are layered by cell.
  void SetCell(int gridH, int gridW);
  // `Upper` draws it above its neighbours, for a swap. `Sink` draws it below the piece that it slides into.
  void Upper();
  void Sink(int distance);

  void ShowPromptGlow() { SetGlow(true); }
  void HidePromptGlow() { SetGlow(false); }
  engine::Sprite* GetPromptGlowRenderer() const { return promptGlowRenderer; }

  // These three only move a piece that idles, or is in the state `from`.
  void Click();
  void SwitchFail(EliminateDirection direction);
  void ChangeState(std::string_view from, std::string_view to);

  // Does nothing without a "lifeChangeShow".
  void LifeChangeShowAnimation(std::string_view showStateName);
  void RestLifeAnimator();

  // True if the skeleton has a clip for this life.
  bool ChangeSpineAnimator(int lifeIndex, bool shouldActive, bool isDying);
  void ChangeSpineSkin(int index, bool shouldActive);

  EliminateAnimator animator;
  EliminateSpine* spineAnimator = nullptr;

 private:
  void SetGlow(bool shown);
  void PlayOnIdleLifeAnimator(std::string_view state);

  engine::Object* waveTransform = nullptr;
  engine::Object* showGO = nullptr;
  engine::ClipPlayer* lifeAnimator = nullptr;
  engine::Sprite* spriteRenderer = nullptr;
  engine::Sprite* promptGlowRenderer = nullptr;
  engine::SortingGroup* sortingGroup = nullptr;
  std::vector<EliminateSortingOrder*> sortingOrders;
  int cellOrder = 0;
  int lift = 0;
  bool pinned = false;
};

}  // namespace deriz
