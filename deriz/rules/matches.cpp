#include "deriz/rules/matches.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/rule_host.h"
#include "deriz/words/move_config.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

// While the board still moves, a match is only taken until this long after its delay.
constexpr double kGateOpenTime = 1;

// Returns the swapped cell if it is part of the match, or without a swap the variant's own cell, unless that is
// covered. Otherwise it is the first uncovered cell, if there is one.
Coord BirthPlace(CellSet cells, Coord variantsOwn, const EliminateGrid* syntheticPoint, const Cells& grids) {
  if (syntheticPoint && cells.Has(syntheticPoint->At())) return syntheticPoint->At();
  if (!syntheticPoint && grids[variantsOwn]->CanBorn()) return variantsOwn;
  for (Coord at : cells) {
    if (grids[at]->CanBorn()) return at;
  }
  return syntheticPoint ? cells.First() : variantsOwn;
}

// Appends the matches of one family, and takes their cells out of `states`.
void OneShapeDerizSynthetic(CellSet& states, const Cells& grids, const DerizInfo& family,
                            const EliminateGrid* syntheticPoint, std::vector<EliminateReactInfo>& derizResults) {
  for (Coord anchor : AnchorsIn(states, family.shapes)) {
    const DerizVariant* variant = FirstFit(family, states, anchor);
    if (!variant) continue;  // an earlier match has taken its cells
    const CellSet taken = variant->shape.At(anchor);
    states -= taken;

    EliminateReactInfo& match = derizResults.emplace_back();
    match.reactType = EliminateReactType::synthetic;
    match.syntheticType = family.syntheticType;
    match.syntheticGrid = grids[BirthPlace(taken, anchor + variant->syntheticIndex, syntheticPoint, grids)];
    match.derizItems.reserve(taken.Count());
    for (Coord at : taken) match.derizItems.emplace_back(grids[at]->GetDerizItem());
  }
}

// Appends the matches among `cells`, which all hold one type. Most scans find none, and end at the first test.
void OneTypeDerizSynthetic(CellSet cells, const Cells& grids, const EliminateGrid* syntheticPoint,
                           std::vector<EliminateReactInfo>& derizResults) {
  if (!HoldsMatch(cells)) return;
  CellSet states = CanDerizAmong(cells, grids);
  for (const DerizInfo& family : derizShapes) {
    if (HoldsMatch(states)) OneShapeDerizSynthetic(states, grids, family, syntheticPoint, derizResults);
  }
}

void FloodResetConnectedSameTypeState(Coord start, const Cells& grids, CellSet& canDeriz) {
  canDeriz.Remove(start);
  for (Coord offset : neighborOffset) {
    const Coord next = start + offset;
    if (canDeriz.Has(next) && MiddleType(*grids[next]) == MiddleType(*grids[start])) {
      FloodResetConnectedSameTypeState(next, grids, canDeriz);
    }
  }
}

}  // namespace

CellSet ForbidEmptyAndFalling(CellSet canDeriz, const EliminatePage& page) {
  for (const EliminateGrid* grid : page.AllGrids()) {
    if (const EliminateItem* item = grid->GetDerizItem()) {
      if (item->IsItemBusy() && IsDerizItemType(item->GetItemType())) {
        FloodResetConnectedSameTypeState(grid->At(), page.GetGrids(), canDeriz);
      }
      continue;
    }
    for (Coord offset : neighborOffset) {
      const Coord next = grid->At() + offset;
      if (canDeriz.Has(next)) FloodResetConnectedSameTypeState(next, page.GetGrids(), canDeriz);
    }
  }
  return canDeriz;
}

bool ExistMiniGameTargets(std::span<const EliminateTargetData> targets) {
  return std::ranges::any_of(targets, IsMiniGameItemType, &EliminateTargetData::targetType);
}

std::vector<EliminateReactInfo> Matches::DerizSynthetic(bool forbidEmptyAndFalling) {
  const Cells& grids = level.Page().GetGrids();
  const ColourMap map(level.Page());
  std::vector<EliminateReactInfo> matches;
  for (EliminateItemType colour : map.present) OneTypeDerizSynthetic(map.Of(colour), grids, nullptr, matches);
  OneTypeDerizSynthetic(map.waterBalloons, grids, nullptr, matches);

  if (forbidEmptyAndFalling) {
    std::erase_if(matches, [this](const EliminateReactInfo& match) { return !IsWanted(match) || !HasWaited(match); });
  }
  for (const EliminateReactInfo& match : matches) {
    for (const auto& item : match.derizItems) derizSyntheticTimeRecord[item->GetContainGrid()->At()] = kUnseen;
  }
  return matches;
}

std::vector<EliminateReactInfo> Matches::DerizSynthetic(const EliminateGrid& derizGrid) const {
  std::vector<EliminateReactInfo> matches;
  if (!derizGrid.CanDeriz()) return matches;
  const EliminateItemType type = MiddleType(derizGrid);
  const bool isBalloon = derizGrid.GetDerizItem()->GetOriginItemType() == EliminateItemType::WaterBalloon;
  if (!IsDerizItemType(type) && !IsMiniGameItemType(type) && !isBalloon) return matches;

  const CellSet cells =
      CellsWhere(level.Page(), [type](const EliminateGrid& grid) { return MiddleType(grid) == type; });
  OneTypeDerizSynthetic(cells, level.Page().GetGrids(), &derizGrid, matches);
  return matches;
}

bool Matches::IsWanted(const EliminateReactInfo& match) {
  const ShapeState state = level.JudgeDynamicStrategyShape(match);
  if (state == SHAPE_STATE_WRONG) level.OnDynamicStrategyGoWrong();
  return state != SHAPE_STATE_DISCARD;
}

bool Matches::HasWaited(const EliminateReactInfo& match) {
  if (match.syntheticType == EliminateItemType::Exchange) return true;
  const auto stampOf = [this](const auto& item) -> int64_t& {
    return derizSyntheticTimeRecord[item->GetContainGrid()->At()];
  };
  const int64_t now = level.Page().Scene().clock.Steps();
  const int64_t oldest = stampOf(*std::ranges::min_element(match.derizItems, {}, stampOf));
  if (oldest == kUnseen) {
    for (const auto& item : match.derizItems) stampOf(item) = now;
    return false;
  }
  const bool isPlain = match.syntheticType == EliminateItemType::None;
  const double overdue = static_cast<double>(now - oldest) * engine::kStepSeconds -
                         (isPlain ? EliminateMoveConfig::derizDelayTime : EliminateMoveConfig::propDelayTime);
  return overdue > engine::kNoTime && overdue < kGateOpenTime - engine::kNoTime;
}

}  // namespace deriz
