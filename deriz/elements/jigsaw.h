#pragma once

#include "deriz/elements/board_object.h"

namespace deriz {

class JigsawShow;

// A frame that hides a block of cells and has a place for a piece on each. It disappears when it is full.
class JigsawPanel : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override;
  Coord OwnCell() const override { return topLeft; }
  // The cells to which no piece is on its way yet.
  std::optional<int> LifeCount() const override { return static_cast<int>(emptyCells.size()); }
  int Weight() const { return weight; }

  // Hides those of its cells that nothing covers in the same layer.
  void SetPlaceHolders();
  void Collect(const EliminateGrid& boxGrid);

 private:
  void OnPartHit(const PartHit&) override {}
  engine::Routine Fly(Coord cell, const EliminateGrid& boxGrid);
  engine::Routine JigsawPanelDestroy();

  Coord topLeft;
  int weight = 0;
  std::vector<EliminateGrid*> grids;
  std::vector<Coord> emptyCells;
  int unfilledCount = 0;  // empty, or with a piece on its way
  Parts placeHolders;
  JigsawShow* show = nullptr;
};

// The jigsaws of a page. They are filled one after another.
class EliminateJigsaw {
 public:
  // The heaviest first, and of equal ones the earlier.
  void SortJigsaws(std::vector<JigsawPanel*> panels);
  void CollectOneJigsawPiece(const EliminateItem& jigsawItem);
  int GetJigsawLeftCount() const;

 private:
  std::vector<engine::Ref<EliminateItem>> groupList;
};

}  // namespace deriz
