#pragma once

#include <optional>
#include <vector>

#include "deriz/board/level/drawing/words.h"
#include "deriz/board/level/level_data.h"
#include "deriz/words/grid.h"

namespace deriz::drawing {

// The cells of a page while its lines are read, and the words that name them.
class Sketch {
 public:
  // What a bare column number stands for.
  enum class Column { Whole, Top, Bottom };

  // Rows come top row first.
  explicit Sketch(const std::vector<std::vector<Word>>& rows);

  bool Has(Coord at) const { return at.OnBoard() && cells[at]; }
  EliminateGridData& operator[](Coord at) { return *cells[at]; }
  const EliminateGridData& operator[](Coord at) const { return *cells[at]; }
  // From the bottom row up.
  const std::vector<Coord>& All() const { return all; }

  // "3,5": row and column of a cell that exists.
  Coord TakeCell(Words& words) const;
  // One or more of "3,5", "0-3,5-6" (the cells of a block, in the order written), "5", "2-4" (columns) and "all".
  std::vector<Coord> TakeCells(Words& words, Column column = Column::Whole) const;

  int width = 0;
  int height = 0;

 private:
  std::vector<Coord> CellsOf(const Word& word, Column column) const;

  Grid<std::optional<EliminateGridData>> cells;
  std::vector<Coord> all;
};

// "3,5" as a position on the board, with or without a cell.
Coord CoordOf(const Word& word);
EliminateItemData ItemAt(EliminateItemType type, Coord at);
void AppendCoords(const std::vector<Coord>& coords, std::vector<int>& rows, std::vector<int>& columns);

}  // namespace deriz::drawing
