#include "deriz/rules/hints.h"

#include <ranges>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/rule_host.h"

namespace deriz {
namespace {

// Returns the hint at the first anchor that has one. If several patterns fit there, the last of them counts.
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

// A neighbour that the piece can be swapped with and that suits it.
template <class Test>
EliminateGrid* PartnerOf(const EliminateGrid& special, Test suits) {
  for (Coord offset : neighborOffset) {
    EliminateGrid* other = special.Neighbour(offset);
    if (other && other->CanSwitch() && !IsStoppedByClapboard(special, *other) && suits(MiddleType(*other)))
      return other;
  }
  return nullptr;
}

EliminateHintInfo SwapHint(EliminateGrid* from, EliminateGrid* to) {
  return {.switchFromGrid = from, .switchToGrid = to, .otherGrids = {to}};
}

// On a board without colours, a ball needs another special piece.
std::optional<EliminateHintInfo> FindPropHint(const EliminatePage& page, bool colourPresent) {
  for (EliminateGrid* grid : page.AllGrids()) {
    const EliminateItemType type = MiddleType(*grid);
    if (!IsSpecialType(type) || grid->GetTopCoverItem() || !grid->CanDoubleTap()) continue;
    if (type != EliminateItemType::Exchange) return EliminateHintInfo{.otherGrids = {grid}};
    if (colourPresent) return EliminateHintInfo{};
    if (EliminateGrid* partner = PartnerOf(*grid, IsSpecialType)) return SwapHint(grid, partner);
  }
  return std::nullopt;
}

// While taps are forbidden, only a swap sets a special piece off.
std::optional<EliminateHintInfo> FindPropSwapHint(const EliminatePage& page, bool colourPresent) {
  for (EliminateGrid* grid : page.AllGrids()) {
    const EliminateItemType type = MiddleType(*grid);
    if (!IsSpecialType(type) || !grid->CanSwitch()) continue;
    const auto suits = [&](EliminateItemType other) {
      if (type != EliminateItemType::Exchange) return other != EliminateItemType::Exchange || colourPresent;
      return other == type || (colourPresent && (IsDerizItemType(other) || IsSpecialType(other)));
    };
    if (EliminateGrid* partner = PartnerOf(*grid, suits)) return SwapHint(grid, partner);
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
  return (level.IsForbidTap() ? FindPropSwapHint : FindPropHint)(page, !map.present.empty());
}

}  // namespace deriz
