#include "devtools/autoplayer/areas.h"

namespace deriz::autoplayer {
namespace {

// Adds the cells column by column, both corners included.
void AddBlock(Area& area, Coord first, Coord last) {
  for (int w = first.w; w <= last.w; ++w) {
    for (int h = first.h; h <= last.h; ++h) area.push_back({h, w});
  }
}

Area Block(Coord first, Coord last) {
  Area area;
  AddBlock(area, first, last);
  return area;
}

}  // namespace

Area RowOf(Coord centre) { return Block({centre.h, 0}, {centre.h, gridWidth - 1}); }

Area ColumnOf(Coord centre) { return Block({0, centre.w}, {gridHeight - 1, centre.w}); }

Area Plus(Coord centre) { return {centre, centre + kAbove, centre + kBelow, centre + kRight, centre + kLeft}; }

Area Ring(Coord centre) { return {centre + kAbove, centre + kBelow, centre + kRight, centre + kLeft}; }

Area Square(Coord centre, int reach) { return Block(centre - Coord{reach, reach}, centre + Coord{reach, reach}); }

Area Cross(Coord centre, int reach) {
  Area area = Block({0, centre.w - reach}, {gridHeight - 1, centre.w + reach});
  AddBlock(area, {centre.h - reach, 0}, {centre.h + reach, gridWidth - 1});
  return area;
}

Area BlastOf(BoosterType boosterType, Coord centre) {
  switch (boosterType) {
    case BoosterType::HORIZONTAL:
      return RowOf(centre);
    case BoosterType::VERTICAL:
      return ColumnOf(centre);
    case BoosterType::MISSILE:
      return Plus(centre);
    case BoosterType::BOMB:
      return Square(centre, 2);
    default:
      return {};
  }
}

Area BoosterTriggerPoint(BoosterType boosterType, Coord centre) {
  Area area;
  for (const Coord point : BlastOf(boosterType, centre)) {
    if (IsOnGrid(point)) area.push_back(point);
  }
  return area;
}

}  // namespace deriz::autoplayer
