#pragma once

#include <array>
#include <span>
#include <string>

#include "deriz/words/fixed_list.h"
#include "deriz/words/grid.h"
#include "engine/draw/drawable.h"

namespace deriz {

// The pieces of which an area is made, named after the side of it that they show.
enum class AreaPart {
  Fill,
  LineTop,
  LineBottom,
  LineLeft,
  LineRight,
  OutLeftTop,
  OutLeftBottom,
  OutRightTop,
  OutRightBottom,
  InLeftTop,
  InLeftBottom,
  InRightTop,
  InRightBottom,
};

// Which of the four cells round the lower left corner of a cell belong to an area: 8 the upper left one, 4 the upper
// right, 2 the lower right, 1 the lower left.
int AreaCornerCode(const Grid<bool>& cells, Coord corner);
FixedList<AreaPart, 2> PiecesOfCorner(int code);

// Draws cells as one joined area, out of the pictures "overlays/<area>_...", one wherever four cells meet. Its object's
// position is the middle of cell (0, 0).
class AreaShow : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("area", area), f("lone", isLone); }
  void Create() override;
  void Draw(engine::Painter& painter) override;

  const Grid<bool>& Cells() const { return cells; }
  void SetCells(const Grid<bool>& covered) { cells = covered; }
  void SetCells(std::span<const Coord> covered);
  void SetCell(Coord at, bool covered) { cells[at] = covered; }

 protected:
  static void DrawAtCorner(engine::Painter& painter, const engine::Picture& picture, Coord corner, engine::Color color);
  virtual void DrawCorner(engine::Painter& painter, Coord corner, int code);

 private:
  std::string area;
  bool isLone = false;  // it begins with cell (0, 0)
  Grid<bool> cells;
  std::array<engine::PictureRef, static_cast<size_t>(AreaPart::InRightBottom) + 1> pictures;
};

// An area with a bubble wherever four of its cells meet. Each position keeps its bubble, which was picked at random.
class EliminateVirusShow : public AreaShow {
 public:
  using AreaShow::AreaShow;
  void Fields(auto& f) { AreaShow::Fields(f), f("bubbles", bubbleNames); }
  void Create() override;

 private:
  void DrawCorner(engine::Painter& painter, Coord corner, int code) override;

  std::vector<std::string> bubbleNames;
  Grid<engine::PictureRef> bubbles;
};

}  // namespace deriz
