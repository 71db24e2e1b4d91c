#include "tools/trials/newcomer.h"

#include <algorithm>
#include <map>
#include <utility>
#include <vector>

#include "deriz/board/pages/page.h"
#include "deriz/manager/interaction.h"
#include "deriz/manager/level_run.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/random_choices.h"

namespace tools {
namespace {

using namespace deriz;

constexpr int kJoinsPercent = 70, kFiresPercent = 50;

// A match has more tickets if it makes a special piece or breaks something, and the most if it does both.
constexpr int kPlainTickets = 2, kUsefulTickets = 5, kBestTickets = 8;

struct Worth {
  bool makesSpecial = false, breaks = false;
};

int TicketsFor(Worth match) {
  return match.makesSpecial && match.breaks   ? kBestTickets
         : match.makesSpecial || match.breaks ? kUsefulTickets
                                              : kPlainTickets;
}

// Whether a match in these cells hits more than its own pieces.
bool Breaks(CellSet matched, EliminateItemType colour, const Cells& grids) {
  for (const Coord at : matched) {
    for (const EliminateItem* item : grids[at]->TryNormalDestroy(colour)) {
      if (item != grids[at]->GetDerizItem()) return true;
    }
    for (const EliminateDirection side : kDirections) {
      const EliminateGrid* beside = grids[at]->Neighbour(Offset(side));
      if (beside && !beside->TryEliminateInfluenceDestroy(colour).empty()) return true;
    }
  }
  return false;
}

// The swaps that make a match, by the indices of their two cells.
std::map<std::pair<int, int>, Worth> FindMatches(const EliminatePage& page) {
  const Cells& grids = page.GetGrids();
  const ColourMap map(page);
  const CellSet canSwitch = GetCanSwitchArray(page), canDeriz = InitialCanDerizStates(page);
  std::map<std::pair<int, int>, Worth> matches;
  for (const EliminateItemType colour : map.present) {
    const CellSet states = map.Of(colour) & canDeriz;
    for (const std::span<const DerizAfterSwitchInfo> family : derizAfterSwitchShapes) {
      for (const DerizAfterSwitchInfo& pattern : family) {
        for (const Coord anchor : pattern.shape.AnchorsIn(states)) {
          if (!IsPresent(pattern, anchor, states, canSwitch, grids)) continue;
          const Coord from = anchor + pattern.switchFromIndex, to = anchor + pattern.switchToIndex;
          CellSet matched = pattern.shape.At(anchor);
          matched.Remove(from);
          matched.Add(to);
          Worth& match = matches[std::minmax(CellSet::IndexOf(from), CellSet::IndexOf(to))];
          match.makesSpecial |= pattern.syntheticType != EliminateItemType::None;
          match.breaks |= Breaks(matched, colour, grids);
        }
      }
    }
  }
  return matches;
}

bool HoldsSpecial(const EliminateGrid& grid) { return IsSpecialType(MiddleType(grid)); }

std::vector<Move> FindPairs(const EliminatePage& page) {
  std::vector<Move> pairs;
  for (const EliminateGrid* grid : page.AllGrids()) {
    for (const EliminateDirection side : {EliminateDirection::Up, EliminateDirection::Right}) {
      const EliminateGrid* beside = grid->Neighbour(Offset(side));
      if (beside && HoldsSpecial(*grid) && HoldsSpecial(*beside) && EliminateInteraction::IsSwitch(*grid, *beside)) {
        pairs.push_back({grid->At(), beside->At()});
      }
    }
  }
  return pairs;
}

}  // namespace

std::optional<Move> Newcomer::Choose(LevelRun& run) {
  const std::vector<Move> pairs = FindPairs(run.Page());
  if (!pairs.empty() && Chance(kJoinsPercent)) return Pick(pairs, random);

  std::vector<Move> firings;
  for (const EliminateGrid* grid : run.Page().AllGrids()) {
    if (const std::optional<Move> move = UseOfSpecial(run, *grid)) firings.push_back(*move);
  }
  if (!firings.empty() && Chance(kFiresPercent)) return Pick(firings, random);

  std::vector<Move> tickets;
  for (const auto& [cells, worth] : FindMatches(run.Page())) {
    tickets.insert(tickets.end(), TicketsFor(worth), Move{kAllCoords[cells.first], kAllCoords[cells.second]});
  }
  if (!tickets.empty()) return Pick(tickets, random);
  return HintedMove(run);
}

}  // namespace tools
