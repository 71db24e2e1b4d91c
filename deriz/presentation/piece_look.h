#pragma once

#include <string>
#include <string_view>

#include "deriz/board/item_type.h"
#include "deriz/presentation/animator.h"

namespace engine {
class Object;
class SortingGroup;
class Sprite;
}  // namespace engine

namespace deriz {

class EliminateSpine;

// The picture of a type at one life ("pieces/Cookie2_1"), or in a state that has a name ("pieces/PiggyBank_closed").
std::string PiecePicture(EliminateItemType itemType, int lifeIndex);
std::string PiecePicture(EliminateItemType itemType, std::string_view state);

// What is seen of a piece. Below its object, "wave" is moved by blasts and hints, and "wave/show" by its clips. "show"
// may hold a "glow" for hints, a "lifeChangeShow" that plays the loss of a life, and a skeleton "spine".
class PieceLook {
 public:
  void Bind(engine::Object& piece);

  engine::Object& GetWaveTransform() const { return *wave; }
  engine::Object& Show() const { return *show; }
  void ResetWaveTransform();

  void SetPicture(std::string_view picture);
  void SetSortingOrder(int order);
  // Lifts it above its neighbours while it is swapped, or sinks it by `steps` while it slides into another piece.
  void Upper();
  void Sink(int steps);

  void ShowPromptGlow() { SetGlow(true); }
  void HidePromptGlow() { SetGlow(false); }
  engine::Sprite* GetPromptGlowRenderer() const { return glow; }

  // Plays a state of "lifeChangeShow", if there is one.
  void LifeChangeShowAnimation(std::string_view showStateName);
  // True if the skeleton has a clip for this life.
  bool ChangeSpineAnimator(int lifeIndex, bool shouldActive, bool isDying);
  void ChangeSpineSkin(int index, bool shouldActive);

  EliminateAnimator animator;
  engine::ClipPlayer* lifeAnimator = nullptr;
  EliminateSpine* spineAnimator = nullptr;

 private:
  void SetGlow(bool shown);

  engine::Object* wave = nullptr;
  engine::Object* show = nullptr;
  engine::Sprite* sprite = nullptr;
  engine::Sprite* glow = nullptr;
  engine::SortingGroup* sortingGroup = nullptr;
  int cellOrder = 0;
};

}  // namespace deriz
