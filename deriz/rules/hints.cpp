#include "deriz/rules/hints.h"

#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/rule_host.h"

namespace deriz {
namespace {

// At the first anchor that has one; of several patterns there, the last.
std::optional<EliminateHintInfo> FindOneTypeDerizHint(CellSet states, std::span<const DerizAfterSwitchInfo> patterns,
                                                      CellSet canSwitch, const Cells& grids) {
  for (Coord anchor : AnchorsIn(states, patterns)) {
    for (const DerizAfterSwitchInfo& pattern : patterns | std::views::reverse) {
      if (!IsPresent(pattern, anchor, states, canSwitch, grids)) continue;
      EliminateHintInfo hint;
      hint.isDeriz = pattern.syntheticType == EliminateItemType::None;
      hint.switchFromGrid = grids[anchor + pattern.switchFromIndex];
      hint.switchToGrid = grids[anchor + pattern.switchToIndex];
      for (Coord at : pattern.shape.At(anchor)) {
        if (grids[at] != hint.switchFromGrid) hint.otherGrids.push_back(grids[at]);
      }
      return hint;
    }
  }
  return std::nullopt;
}

// On a board without colours, a ball needs another special piece.
EliminateGrid* PartnerOfBall(const EliminateGrid& ball) {
  for (Coord offset : neighborOffset) {
    EliminateGrid* other = ball.Neighbour(offset);
    if (other && other->CanSwitch() && !IsStoppedByClapboard(ball, *other) && IsSpecialType(MiddleType(*other))) {
      return other;
    }
  }
  return nullptr;
}

std::optional<EliminateHintInfo> FindPropHint(const EliminatePage& page, bool colourPresent) {
  for (EliminateGrid* grid : page.AllGrids()) {
    const EliminateItemType type = MiddleType(*grid);
    if (!IsSpecialType(type) || grid->GetTopCoverItem()) continue;
    if (type != EliminateItemType::Exchange) {
      if (grid->CanDoubleTap()) return EliminateHintInfo{.otherGrids = {grid}};
    } else if (colourPresent) {
      return EliminateHintInfo{};
    } else if (EliminateGrid* partner = PartnerOfBall(*grid)) {
      return EliminateHintInfo{.switchFromGrid = grid, .switchToGrid = partner, .otherGrids = {partner}};
    }
  }
  return std::nullopt;
}

}  // namespace

std::optional<EliminateHintInfo> Hints::FindMostHint() const {
  const EliminatePage& page = level.Page();
  const ColourMap map(page);
  const CellSet canSwitch = GetCanSwitchArray(page);
  const CellSet canDeriz = InitialCanDerizStates(page);

  FixedList<CellSet, kColourCount + 1> types;
  for (CellSet colour : map.colours) types.push_back(colour & canDeriz);
  types.push_back(map.waterBalloons & canDeriz);

  for (std::span<const DerizAfterSwitchInfo> family : derizAfterSwitchShapes) {
    for (CellSet states : types) {
      if (states.Empty()) continue;
      if (auto hint = FindOneTypeDerizHint(states, family, canSwitch, page.GetGrids())) return hint;
    }
  }
  return FindPropHint(page, !map.present.empty());
}

}  // namespace deriz
