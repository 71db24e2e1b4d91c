#pragma once

#include "deriz/elements/board_object.h"

namespace deriz {

class EliminateConveyerBeltMove;

// A path of cells whose contents move on by one after every move; those of the last cell come to the first. It has no
// parts and takes no hits.
class EliminateConveyerBelt : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override;
  // Queues one more step.
  void Convey();

 private:
  struct Load {
    engine::Ref<EliminateItem> item;
    engine::Vec3 start;
    size_t toIndex;
  };

  void OnPartHit(const PartHit&) override {}
  engine::Routine Conveying();
  bool IsSwapUnderWay() const;
  std::vector<Load> ConveyItemsToNextGrid();
  void Move(const std::vector<Load>& loads, float rate) const;
  void Finish();

  std::vector<EliminateGrid*> moveGrids;
  bool isLoop = false;
  int conveyCount = 0;
  EliminateConveyerBeltMove* arrows = nullptr;
};

// Places a piece that rides from one cell to the next. If it `jumps`, from the end of an open path to its beginning, it
// shrinks away and grows again there.
void Ride(EliminateItem& piece, engine::Vec3 start, engine::Vec3 end, float rate, bool jumps);

}  // namespace deriz
