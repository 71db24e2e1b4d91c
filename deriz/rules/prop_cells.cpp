#include "deriz/rules/prop_cells.h"

#include <algorithm>
#include <tuple>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/random_choices.h"
#include "deriz/rules/rehearsal.h"
#include "deriz/rules/rule_host.h"

namespace deriz {
namespace {

constexpr float canGenerateGridsNeighborRate = 0.8f;
constexpr int kBallSwapPenalty = 100;
constexpr int kLotCount = 1'000'000;

// Each cell is followed by one of its best neighbours, while it has any left.
std::vector<EliminateGrid*> InPairs(const std::vector<CanGenerateSortGrid>& sorted, const Grid<int>& weights,
                                    CellSet left, engine::Random& random) {
  std::vector<EliminateGrid*> order;
  const auto take = [&](EliminateGrid* grid) {
    order.push_back(grid);
    left.Remove(grid->At());
  };
  for (const CanGenerateSortGrid& candidate : sorted) {
    if (!left.Has(candidate.grid->At())) continue;
    take(candidate.grid);

    FixedList<Coord, std::size(neighborOffset)> best;
    for (Coord offset : neighborOffset) {
      const Coord at = candidate.grid->At() + offset;
      if (!left.Has(at)) continue;
      if (!best.empty() && weights[at] > weights[best.front()]) best.clear();
      if (best.empty() || weights[at] == weights[best.front()]) best.push_back(at);
    }
    if (!best.empty()) take(candidate.grid->GetParentPage().GetGrids()[Pick(best, random)]);
  }
  return order;
}

}  // namespace

bool SortCanGenerateGridFunction(const CanGenerateSortGrid& a, const CanGenerateSortGrid& b) {
  return std::tuple(b.weight, a.ID, a.grid->At()) < std::tuple(a.weight, b.ID, b.grid->At());
}

Grid<bool> PropCells::GetCanGenerateGrids() const {
  const Grid<bool>* shown = level.Page().PageIndex() == 0 ? level.TutoralAllShowGrids() : nullptr;
  Grid<bool> free;
  for (const EliminateGrid* grid : level.Page().AllGrids()) {
    const EliminateItem* item = grid->GetDerizItem();
    free[grid->At()] = !grid->GetTopCoverItem() && !(shown && (*shown)[grid->At()]) &&
                       (!item || IsDerizItemType(item->GetOriginItemType()));
  }
  return free;
}

std::vector<EliminateGrid*> PropCells::GetCanGenerateGrids(int /*count*/) {
  const EliminatePage& page = level.Page();
  const Grid<bool> free = GetCanGenerateGrids();
  const CellSet usable = CellsWhere(page, [&](const EliminateGrid& grid) {
    return free[grid.At()] && grid.GetDerizItem() && !grid.GetDerizItem()->IsSwitching();
  });

  const ColourMap map(page);
  const CellSet canSwitch = GetCanSwitchArray(page);
  std::vector<DerizInfor> ballSwaps;
  for (EliminateItemType colour : derizTypes) {
    OneTypeOneInterShapeDerizSynthetic(colour, map.Of(colour) & usable, derizAfterSwitchShapes[kBallFamily], ballSwaps,
                                       page.GetGrids(), canSwitch);
  }
  Grid<int> weights;
  for (const DerizInfor& swap : ballSwaps) {
    for (Coord at : swap.cells) weights[at] -= kBallSwapPenalty;
  }

  std::vector<CanGenerateSortGrid> candidates;
  for (Coord at : usable) candidates.push_back({weights[at], level.Random().Whole(0, kLotCount), page.GetGrids()[at]});
  std::ranges::sort(candidates, SortCanGenerateGridFunction);
  if (level.Random().Real(0, 1) < canGenerateGridsNeighborRate)
    return InPairs(candidates, weights, usable, level.Random());

  std::vector<EliminateGrid*> order;
  for (const CanGenerateSortGrid& candidate : candidates) order.push_back(candidate.grid);
  return order;
}

}  // namespace deriz
