#pragma once

#include <algorithm>
#include <bitset>
#include <numeric>

#include "deriz/manager/strategy/dynamic_strategy.h"
#include "deriz/rules/rehearsal.h"

namespace deriz {

inline constexpr ByKind<EliminateItemType> IndexToPropType = {EliminateItemType::Exchange, EliminateItemType::Bomb,
                                                              EliminateItemType::Horizon, EliminateItemType::Vertical,
                                                              EliminateItemType::Missle};

// The family of shapes that makes this special piece; the plain one for any other type.
constexpr int FamilyMaking(EliminateItemType type) {
  return static_cast<int>(std::ranges::find(IndexToPropType, type) - IndexToPropType.begin());
}

// Matches by family: those that make each special piece, then plain ones.
struct MatchCounts : std::array<int, kShapeFamilyCount> {
  int Props() const { return std::accumulate(begin(), begin() + kPropKinds, 0); }
  int Plain() const { return back(); }
  bool IsSpent() const { return Props() < 1 && Plain() < 1; }
};

// For each kind of special piece, the kinds that are to be made near it.
using Gathers = ByKind<std::bitset<kPropKinds>>;
// Gathering is mutual.
Gathers GathersOf(const PropSegment::Wish& wish);

// The cells of a rehearsal, as one of its stages finds them.
struct StageView {
  Grid<int> certainAndPathWeights;
  CellSet isSpawnItemGrids;                               // without a piece of a known type
  std::array<CellSet, kColourCount> occupationWholeList;  // by colour: known pieces, then chosen shapes too
};

// Chooses among all shapes that a stage could make. Deep cells and known pieces come first.
class ShapeChoice {
 public:
  static constexpr int PropDistanceWeight = 100'000;
  static constexpr int PropDistanceMaxWeight = 8'000'000;
  // A shape that has to be near others only reaches this weight within three cells of them.
  static constexpr int propDistanceWeightThreshold = 7'700'000;

  // Each list holds its shapes colour by colour. `isPropGenerateDone`: they are one swap away from their special piece.
  ShapeChoice(ShapesByFamily found, const StageView& view, const Gathers& gathers, bool isPropGenerateDone);

  void FilterPropDerizResult(const MatchCounts& propCounts, int weightThreshold);
  void FilterDerizResult(int count);

  std::vector<DerizInfor> chosen;

 private:
  // A removed shape stays in its list without cells, so that the others keep their index.
  static bool IsRemoved(const DerizInfor& shape) { return shape.cells.Empty(); }

  void DeleteOverlapResult();
  void DeleteFollowOverlapShape(int propIndex, int shapeIndex, CellSet marked);
  void DeleteFollowCoverShape(int propIndex, int shapeIndex);
  void DropRemoved();
  void UpdateDerizInforWeight(DerizInfor& shape, const Grid<int>& distanceWeights) const;
  void UpdatePropGatherWeights(int propIndex, Coord centre);
  bool IsCoverHighPriorityOrHighWeightShape(int propIndex, int shapeIndex) const;
  // Returns all cells that its colour has now taken.
  CellSet Choose(const DerizInfor& shape);

  ShapesByFamily wholeDerizInfors;
  StageView view;
  const Gathers gathers;
  const bool isPropGenerateDone;
  ByKind<Grid<int>> propDistanceWeights;
};

}  // namespace deriz
