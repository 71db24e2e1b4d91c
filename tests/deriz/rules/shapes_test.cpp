#include "deriz/rules/shapes.h"

#include <gtest/gtest.h>

namespace deriz {
namespace {

// Both tables are written by hand, so each is checked against the other.
TEST(Shapes, EverySwapPatternCompletesAVariantOfItsFamily) {
  constexpr ShapeFamily kMade[] = {kBallFamily,    kBombFamily,    kVerticalFamily,
                                   kHorizonFamily, kMissileFamily, kPlainFamily};
  constexpr Coord kAnchor{6, 3};
  for (int family = 0; family < kShapeFamilyCount; ++family) {
    for (const DerizAfterSwitchInfo& pattern : derizAfterSwitchShapes[family]) {
      CellSet cells = pattern.shape.At(kAnchor);
      ASSERT_TRUE(cells.Has(kAnchor + pattern.switchFromIndex));
      ASSERT_FALSE(cells.Has(kAnchor + pattern.switchToIndex));
      cells.Remove(kAnchor + pattern.switchFromIndex);
      cells.Add(kAnchor + pattern.switchToIndex);

      bool isVariant = false;
      for (const DerizVariant& variant : derizShapes[kMade[family]].shapes) {
        for (Coord anchor : variant.shape.AnchorsIn(cells)) isVariant |= variant.shape.At(anchor) == cells;
      }
      EXPECT_TRUE(isVariant) << family << ", " << &pattern - derizAfterSwitchShapes[family].data();
    }
  }
}

TEST(Shapes, ALineIsFoundAnywhereOnTheBoardAndNeverRoundItsEdge) {
  for (Coord step : {Coord{0, 1}, Coord{1, 0}}) {
    for (Coord first : kAllCoords) {
      CellSet cells;
      for (int i = 0; i < 3; ++i) {
        const int index = CellSet::IndexOf(first) + i * CellSet::IndexOf(step);
        if (index < GetTotalGridCount()) cells.Add(kAllCoords[index]);
      }
      EXPECT_EQ(HoldsMatch(cells), (first + step + step).OnBoard()) << first.h << "," << first.w;
    }
  }
}

}  // namespace
}  // namespace deriz
