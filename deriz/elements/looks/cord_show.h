#pragma once

#include <span>
#include <string>
#include <vector>

#include "deriz/elements/looks/glide.h"
#include "deriz/words/grid.h"
#include "engine/draw/drawable.h"
#include "engine/draw/picture_quads.h"

namespace deriz {

// A cord along a path of cells, out of the pictures "objects/<cord>_...", whose ends can be drawn in. Its object's
// position is the middle of the first cell. It carries its children "start" and "end", if it has them, on its ends.
class CordShow : public engine::Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) { Drawable::Fields(f), f("cord", cord), f("startHead", startHead), f("endHead", endHead); }
  void Draw(engine::Painter& painter) override;

  // A path of one cell isn't visible.
  void SetPath(std::span<const Coord> cells);
  // Moves that end of the cord to the middle of a cell, counted along the path from 0.
  void MoveStart(float index, double seconds);
  void MoveEnd(float index, double seconds);

 private:
  engine::Routine Carry(double seconds);
  void PlaceEnds();
  void PlaceEnd(std::string_view name, const std::string& head, float index, bool facesOn) const;
  EliminateDirection DirectionFrom(int from, int to) const { return GridToGridDirection(path[from], path[to]); }
  void DrawPiece(engine::Painter& painter, int index, std::string_view shape, engine::PictureShape cut = {}) const;
  void DrawHalf(engine::Painter& painter, int index, EliminateDirection side, float inner, float outer) const;

  std::string cord;
  std::string startHead, endHead;  // names of pictures, to which the direction that they face is added
  std::vector<Coord> path;         // relative to the first cell
  Glide start, end;
};

}  // namespace deriz
