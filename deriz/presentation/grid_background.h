#pragma once

#include <string>
#include <vector>

#include "deriz/words/fixed_list.h"
#include "deriz/words/grid.h"
#include "engine/core/component.h"
#include "engine/motion/curve.h"

namespace engine {
class Sprite;
}

namespace deriz {

// The parts from which a position of the board is drawn. Edges are half a cell long: `topLeft` is the left half of the
// top edge, `leftUp` the upper half of the left one. The quarters are for masks.
enum class GridPart {
  background,
  fillDark,
  fillBright,
  leftUp,
  leftDown,
  rightUp,
  rightDown,
  topLeft,
  topRight,
  bottomLeft,
  bottomRight,
  inTopLeft,
  inTopRight,
  inBottomLeft,
  inBottomRight,
  outTopLeft,
  outTopRight,
  outBottomLeft,
  outBottomRight,
  backgroundLeftTop,
  backgroundRightTop,
  backgroundLeftBottom,
  backgroundRightBottom,
  backgroundLeftTopSmall,
  backgroundRightTopSmall,
  backgroundLeftBottomSmall,
  backgroundRightBottomSmall,
};

// The parts of the frame round `area` that belong to one position, at most one for each of its corners. Inner corners
// belong to positions outside the area.
FixedList<GridPart, 4> FrameParts(const Grid<bool>& area, Coord at);

// The ground of one position, and the flash that it shows when something on it breaks. A part is made when it is first
// shown, since most positions need only two of the twenty-seven.
class EliminateGridBackground : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("pictures", pictures), f("pixelsPerUnit", pixelsPerUnit), f("frameOffset", frameOffset);
    f("effectSpeed", effectSpeed), f("effectColors", effectColors);
  }

  void Show(GridPart part);
  bool IsShown(GridPart part) const;
  void HideOnePieces(GridPart part);
  // Hides all but the quarters.
  void HideAllPieces();
  // These two are for the time in which one picture of the whole board replaces the parts. Each part remembers whether
  // it is shown.
  void HideGridStaticPieces() { DrawStaticPieces(false); }
  void ShowGridStaticPieces() { DrawStaticPieces(true); }

  // Starts the flash, or starts it again.
  void ShowGridEffect();
  bool IsFlashing() const;

 private:
  struct Made {
    GridPart part;
    engine::Sprite* sprite;
  };

  void Advance() override;
  void DrawStaticPieces(bool drawn);
  engine::Sprite* Find(GridPart part) const;
  engine::Sprite& AddSprite(std::string_view picture, engine::Vec2 position, int order);

  std::string pictures;  // what the names of the parts' pictures begin with
  float pixelsPerUnit = 100;
  float frameOffset = 0;  // from the middle of the cell to that of a part of the frame, along each axis
  float effectSpeed = 1;
  engine::Gradient effectColors;

  std::vector<Made> made;
  engine::Sprite* effectRenderer = nullptr;
  float rate = 0;
};

}  // namespace deriz
