#pragma once

#include <memory>
#include <optional>

#include "deriz/words/item_type.h"

namespace deriz {

class EliminateItem;

// The behaviour of one piece, where its definition's flags don't say it all. The piece owns it and tells it what
// happens. The element of an object of several cells belongs to its controller, which is told what its listeners are
// told.
class PieceElement {
 public:
  explicit PieceElement(EliminateItem& item) : item(item) {}
  virtual ~PieceElement() = default;

  // These override the definition's values.
  virtual std::optional<bool> EnableDestroy(EliminateItemType /*destroyItemType*/) const { return std::nullopt; }
  virtual std::optional<int> LifeCount() const { return std::nullopt; }

  // Returns true if a hit that the piece allows does something other than take a life.
  virtual bool AbsorbsHit(int /*reactionIndex*/) { return false; }

  // Called when it has been put into a cell as new, and when it has left the board for good.
  virtual void OnPlaced() {}
  virtual void OnRemoved() {}
  virtual void OnClicked() {}
  virtual void OnLightning(bool /*strikes*/) {}

  // Called when a hit has taken a life, also if it was the last.
  virtual void OnHit() {}
  virtual void FromListenerDestroy(EliminateItemType /*hit*/, EliminateItem& /*listener*/, int /*reactionIndex*/) {}

  virtual void OnOneInteractionDoneBeforeReaction() {}
  virtual void OnOneInteractionDoneAfterReaction() {}
  virtual void OnOneInteractionDone() {}
  virtual void OnOneInteractionReactionDone() {}
  virtual void OnTargetCollectDone(EliminateItemType /*collectItemType*/) {}
  virtual void OnItemGenerateEnough(EliminateItemType /*generateType*/) {}
  virtual void SomeItemFallToSameGrid() {}
  // Called when the cells of the page have their own pieces. Random ones and objects of several cells come later.
  virtual void OnPageBuilt() {}

 protected:
  EliminateItem& item;
};

// The element that the piece's definition asks for, or else the one that its level makes; null for a plain piece.
std::unique_ptr<PieceElement> MakeElement(EliminateItem& item);

}  // namespace deriz
