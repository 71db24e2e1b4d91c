#pragma once

#include <optional>
#include <vector>

#include "deriz/words/grid.h"
#include "engine/core/math.h"
#include "engine/core/ref.h"

namespace deriz {

class EliminateGrid;
class EliminateItem;

// Keeps an object of several cells together while it falls. Only its bottom left part is moved; the rest is carried.
class ControllerMove {
 public:
  struct Part {
    engine::Ref<EliminateItem> item;
    Coord offsetIndex;  // from the part that is moved
    int nextItemIndex;  // the part right below it; -1 for none
    int columnCount;    // the parts in its column
  };

  // All parts must stand in their cells.
  explicit ControllerMove(EliminateItem& controller);

  // The ControllerMove of the object to which a piece belongs. Null if it belongs to none, or to one that doesn't fall.
  static ControllerMove* Of(const EliminateItem* part);

  // Bottom row first, each row from the left.
  const std::vector<Part>& Parts() const { return items; }
  EliminateItem& Controller() const { return controller; }
  // Null once the object has lost a part or is dying: it stays where it is then.
  EliminateItem* ItemToMove() const;
  std::vector<EliminateGrid*> FrontGrids() const;
  // Whether each part has a cell to go to when the first one goes to `nextGrid`.
  bool FitsAt(EliminateGrid& nextGrid, bool throughPortal) const {
    return CellsAt(nextGrid, throughPortal).has_value();
  }

  // Each of these does for the other parts what has been done with the first.
  void StartFall();
  void UpdatePosition();
  void FinishFall();
  // This one moves all parts. The object must fit at `nextGrid`.
  void ControllerFallTo(EliminateGrid& nextGrid, float leavingSpeed);

 private:
  std::optional<std::vector<EliminateGrid*>> CellsAt(EliminateGrid& nextGrid, bool throughPortal) const;
  bool IsFree(const EliminateGrid* cell) const;

  EliminateItem& controller;
  std::vector<Part> items;
  engine::Vec3 controllerOffset;
  size_t controllerIndex = 0;  // the part in whose cell the object counts as standing
};

}  // namespace deriz
