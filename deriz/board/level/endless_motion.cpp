#include "deriz/board/level/endless_motion.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/core/format.h"

namespace deriz {
namespace {

bool HasPortal(const EliminateGridData& cell) { return cell.portal.direction != EliminateDirection::None; }

int ColoursOf(const EliminateSpwanData& spawner) {
  // The spawner ignores a list that is too short.
  const bool hasMinimums = spawner.mustExistThresholds.size() >= spawner.itemTypes.size();
  std::vector<EliminateItemType> colours;
  for (size_t i = 0; i < spawner.itemTypes.size(); ++i) {
    const EliminateItemType type = spawner.itemTypes[i];
    const bool drawn = spawner.rates[i] > 0 || (hasMinimums && spawner.mustExistThresholds[i] > 0);
    if (drawn && IsDerizItemType(type) && std::ranges::count(colours, type) == 0) colours.push_back(type);
  }
  return static_cast<int>(colours.size());
}

}  // namespace

PiecePaths::PiecePaths(const EliminatePageData& page) {
  for (const EliminateGridData& cell : page.grids) cells[{cell.hIndex, cell.wIndex}] = &cell;
}

std::vector<Coord> PiecePaths::After(Coord at) const {
  const EliminateGridData& cell = *cells[at];
  if (HasPortal(cell)) return {{cell.portal.outterGridH, cell.portal.outterGridW}};
  const auto& rows = cell.nextGridsH[ToInt(cell.direction)].nexts;
  const auto& columns = cell.nextGridsW[ToInt(cell.direction)].nexts;
  std::vector<Coord> next;
  for (size_t i = 0; i < rows.size() && rows[i] >= 0; ++i) next.push_back({rows[i], columns[i]});
  return next;
}

bool PiecePaths::LeadsIntoHole(Coord at) const {
  return std::ranges::any_of(After(at), [this](Coord next) { return !next.OnBoard() || cells[next] == nullptr; });
}

bool PiecePaths::LeadsBackTo(Coord start) const {
  Grid<bool> seen;
  for (std::vector<Coord> open = After(start); !open.empty();) {
    const Coord at = open.back();
    open.pop_back();
    if (!std::exchange(seen[at], true)) std::ranges::copy(After(at), std::back_inserter(open));
  }
  return seen[start];
}

bool PiecePaths::IsOnRing(Coord start) const {
  Coord at = start;
  for (int step = 0; step < GetTotalGridCount() && !HasPortal(*cells[at]); ++step) {
    const std::vector<Coord> next = After(at);
    if (next.empty()) break;
    at = next.front();
    if (at == start) return true;
  }
  return false;
}

std::vector<std::string> EndlessMotionFaults(const EliminatePageData& page) {
  const PiecePaths paths(page);
  std::vector<std::string> faults;
  for (const EliminateGridData& cell : page.grids) {
    if (!paths.LeadsIntoHole({cell.hIndex, cell.wIndex})) continue;
    faults.push_back(engine::Format("the path from {0},{1} leads into a hole", cell.hIndex, cell.wIndex));
  }
  if (!faults.empty()) return faults;  // The other paths can't be followed.

  bool foundRing = false;
  for (const EliminateGridData& cell : page.grids) {
    const Coord at{cell.hIndex, cell.wIndex};
    const auto fault = [&](std::string_view what) { faults.push_back(engine::Format(what, at.h, at.w)); };
    if (HasPortal(cell) && paths.LeadsBackTo(at)) fault("the portal at {0},{1} is part of a ring");
    if (!foundRing && (foundRing = paths.IsOnRing(at))) fault("pieces fall in a ring through {0},{1}");
    for (const EliminateSpwanData& spawner : cell.spawners) {
      if (ColoursOf(spawner) == 1) fault("the spawner at {0},{1} has one colour");
    }
  }
  if (page.wind.existWind && !page.wind.isJustShow && !(page.wind.timeInterval >= 1)) {
    faults.push_back("the wind turns without a pause");
  }
  return faults;
}

}  // namespace deriz
