// What a match is, and which arrangements are one swap away from one.
#pragma once

#include <algorithm>
#include <array>
#include <initializer_list>
#include <span>

#include "deriz/words/cell_set.h"
#include "deriz/words/fixed_list.h"

namespace deriz {

// Cells relative to an anchor, the lower left corner of the box round them.
class Shape {
 public:
  // One mask a row, from the anchor's row up; bit 0 is the anchor's column.
  constexpr Shape(std::initializer_list<unsigned> rowMasks) {
    Coord corner;
    for (int h = 0; unsigned mask : rowMasks) {
      for (int w = 0; mask >> w != 0; ++w) {
        if ((mask >> w & 1) == 0) continue;
        cells.Add({h, w});
        shifts.push_back(static_cast<uint8_t>(CellSet::IndexOf({h, w})));
        corner = {h, std::max(corner.w, w)};
      }
      ++h;
    }
    for (Coord anchor : kAllCoords) {
      if ((anchor + corner).OnBoard()) anchors.Add(anchor);
    }
  }

  constexpr CellSet At(Coord anchor) const { return cells << CellSet::IndexOf(anchor); }
  constexpr bool Fits(CellSet filled, Coord anchor) const { return anchors.Has(anchor) && filled.HasAll(At(anchor)); }

  // Every anchor at which it fits.
  constexpr CellSet AnchorsIn(CellSet filled) const {
    CellSet found = anchors;
    for (int shift : shifts) found &= filled >> shift;
    return found;
  }

 private:
  CellSet cells;
  CellSet anchors;  // those that keep it on the board
  FixedList<uint8_t, 7> shifts;
};

struct DerizVariant {
  Shape shape;
  Coord syntheticIndex;  // where the special piece is born
};

// The matches that make one kind of special piece. Of the variants that fit at an anchor the first counts.
struct DerizInfo {
  EliminateItemType syntheticType;
  std::span<const DerizVariant> shapes;
};

// Cells of one colour, of which the one at `switchFromIndex` completes a match by moving to `switchToIndex`.
struct DerizAfterSwitchInfo {
  EliminateItemType syntheticType;
  Shape shape;
  Coord switchFromIndex;
  Coord switchToIndex;
};

// The position of a family in both tables, best first.
enum ShapeFamily { kBallFamily, kBombFamily, kHorizonFamily, kVerticalFamily, kMissileFamily, kPlainFamily };
inline constexpr int kShapeFamilyCount = kPlainFamily + 1;

extern const std::array<DerizInfo, kShapeFamilyCount> derizShapes;
extern const std::array<std::span<const DerizAfterSwitchInfo>, kShapeFamilyCount> derizAfterSwitchShapes;

// Whether any variant of any family fits.
bool HoldsMatch(CellSet filled);

// Every anchor at which some variant, or some pattern, fits.
template <class Entry>
CellSet AnchorsIn(CellSet filled, std::span<const Entry> entries) {
  CellSet anchors;
  for (const Entry& entry : entries) anchors |= entry.shape.AnchorsIn(filled);
  return anchors;
}

// The variant that counts at an anchor; null if none fits.
const DerizVariant* FirstFit(const DerizInfo& family, CellSet filled, Coord anchor);

}  // namespace deriz
