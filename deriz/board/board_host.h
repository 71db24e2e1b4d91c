#pragma once

#include <memory>
#include <string_view>

#include "deriz/words/piece_definition.h"
#include "deriz/words/sound_type.h"
#include "engine/core/hold.h"
#include "engine/core/math.h"

namespace engine {
class Object;
class Random;
}  // namespace engine

namespace deriz {

class EliminateItem;
class EliminateSpawn;
class PieceElement;

// How the screen's shape moves the board down.
struct BoardFraming {
  float offsetScreenScale = 0;  // the share of the screen's height that the unsafe band at the top takes
  float offsetGridsScale = 1;
  float orthographicSize = 0;  // of the board's camera
};

// All that pages, cells and pieces know of the level they belong to.
class BoardHost {
 public:
  virtual engine::Random& Random() = 0;
  virtual BoardFraming Framing() const = 0;

  // Templates of the module by their bare name ("e_exit"). `GetInstance` returns a new instance, switched on, or null
  // if there is no such template.
  virtual bool HasTemplate(std::string_view name) const = 0;
  virtual engine::Object* GetInstance(std::string_view name, engine::Object& parent) = 0;
  virtual void ReleaseInstance(engine::Object& instance) = 0;

  // Makes the element of a piece whose behaviour needs more of the level than the board knows. Null for a plain piece.
  virtual std::unique_ptr<PieceElement> MakeElement(EliminateItem& item) = 0;

  virtual void ShowBaseParticle(std::string_view effectName, engine::Vec3 position) = 0;
  // With time control: a sound that has only just started is not played again.
  virtual void PlaySound(EliminateSoundType sound, engine::Vec3 position) = 0;

  // Goals.
  virtual bool IsTarget(EliminateItemType itemType) const = 0;
  virtual int TargetCount(EliminateItemType itemType, bool includePreCount) const = 0;
  virtual void FreshTarget(EliminateItemType targetType, int count, bool isPreFresh) = 0;
  virtual bool IsBabyItemType(EliminateItemType itemType) const = 0;
  // Flies one `targetType` out of the piece, if that is a goal.
  virtual void ItemGenerateTarget(EliminateItem& item, EliminateItemType targetType) = 0;
  // The level is neither won nor lost while the returned hold lives.
  virtual engine::Hold SomeItemWaitToGenerate() = 0;

  // The state of the level.
  virtual bool IsWin() const = 0;
  virtual bool IsSuperExchangeMode() const = 0;
  virtual bool ShouldTutoral() const = 0;
  // The chance that a spawner repeats its last colour; 0 or less while no strategy asks for it.
  virtual float GetDynamicStrategySpawnSameTypeRate(const EliminateSpawn& spawner) const = 0;

  // News from the board.
  virtual void CheckFall(bool isLastCheckFall) = 0;
  virtual void MissleLockChanged() = 0;
  virtual void CheckUIPropPrompt() = 0;
  virtual void OnOneItemDyeChanged() = 0;
  virtual void OnBubbleChangeItem(EliminateItem& item) = 0;
  // The piece stands uncovered on a dye cell of its colour.
  virtual void GridDye(EliminateItem& item) = 0;
  // The piece has left its cell for good. It still refers to the cell.
  virtual void OnOneItemDestroy(EliminateItem& destroyedItem) = 0;
  // The piece is about to go back to the pool, and the page has stopped counting it.
  virtual void OnItemReleased(EliminateItem& item) = 0;
  // The piece's lives have filled up again: after `delay`, call its SetAnimating(false) and generate what it gives.
  virtual void LoopItemDestroyOneRound(EliminateItem& destroyedItem, float delay) = 0;
  virtual void React(PieceReaction reaction, EliminateItem& item) = 0;

 protected:
  ~BoardHost() = default;
};

}  // namespace deriz
