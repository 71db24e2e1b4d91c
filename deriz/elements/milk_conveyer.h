#pragma once

#include "deriz/elements/board_object.h"

namespace deriz {

class EliminateConveyerBeltMove;

// A path with a crate of milk on every cell, which move on by one after every move. The crates are its parts: a hit
// opens one, a second takes its bottle. It breaks up when all are empty.
class EliminateMilkConveyer : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override;
  std::optional<int> LifeCount() const override { return milkLifeCount; }
  // Queues one more step.
  void MoveConveyer();

 private:
  void OnPartHit(const PartHit& hit) override;
  void BuildBelt(const std::vector<Coord>& path);
  engine::Routine Advance();
  void Shift(const Parts& crates);
  void WrapAround(EliminateItem& crate, float rate);

  std::vector<EliminateGrid*> pathGrids;
  bool isEndToEnd = false;
  int milkLifeCount = 0;  // hits that it still needs
  int moveCount = 0;
  EliminateConveyerBeltMove* arrows = nullptr;
  engine::Ref<engine::Object> copy;  // of the crate that comes round an open belt
};

}  // namespace deriz
