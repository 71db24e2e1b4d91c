#pragma once

#include "deriz/words/item_type.h"
#include "engine/core/ref.h"

namespace deriz {

class EliminateItem;

// A piece that destroyed pieces of one type fly into, until it is full.
class Collector : public engine::Referable {
 public:
  virtual EliminateItem& Piece() const = 0;
  // None once enough pieces are on their way.
  virtual EliminateItemType CollectType() const = 0;
  // One less than the pieces that it wants and that are not on their way yet.
  virtual int GetCollectCount() const = 0;
  // Call it when a piece has set off for it.
  virtual void PreMinusCollectCount() = 0;
  // Call it when a piece has arrived. Returns true if that has filled it, and it dies.
  virtual bool CollectDestroy(bool isTarget) = 0;

 protected:
  ~Collector() = default;
};

}  // namespace deriz
