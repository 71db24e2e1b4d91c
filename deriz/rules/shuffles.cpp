#include "deriz/rules/shuffles.h"

#include <algorithm>
#include <optional>

#include "deriz/board/cells/spawner.h"
#include "deriz/board/pages/page.h"
#include "deriz/rules/board_view.h"
#include "deriz/rules/random_choices.h"
#include "deriz/rules/rule_host.h"
#include "deriz/rules/shuffle_stock.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

constexpr size_t kPlantedCount = 3;

// The colours on the board and those that its spawners make, in the order in which a scan meets them.
std::vector<EliminateItemType> FillTypes(const EliminatePage& page) {
  std::vector<EliminateItemType> colours;
  const auto add = [&](EliminateItemType type) {
    if (IsDerizItemType(type) && std::ranges::find(colours, type) == colours.end()) colours.push_back(type);
  };
  for (const EliminateGrid* grid : page.AllGrids()) {
    if (!grid->GetDerizItem()) continue;
    add(MiddleType(*grid));
    if (grid->ExistSpawner()) std::ranges::for_each(grid->GetSpawner()->SpawnDerizTypes(), add);
  }
  return colours;
}

// Three cells that are one possible swap from a match; failing that, three in a line.
std::optional<CellSet> FindRefreshGridSlots(const EliminatePage& page, CellSet movable) {
  const CellSet canSwitch = movable & CellsWhere(page, &EliminateGrid::EnableSwitch);
  const std::span<const DerizAfterSwitchInfo> patterns = derizAfterSwitchShapes[kPlainFamily];
  for (Coord anchor : AnchorsIn(movable, patterns)) {
    for (const DerizAfterSwitchInfo& pattern : patterns) {
      if (IsPresent(pattern, anchor, movable, canSwitch, page.GetGrids())) return pattern.shape.At(anchor);
    }
  }
  const CellSet lines = AnchorsIn(movable, derizShapes[kPlainFamily].shapes);
  if (lines.Empty()) return std::nullopt;
  return FirstFit(derizShapes[kPlainFamily], movable, lines.First())->shape.At(lines.First());
}

// The pieces of the first colour that has three. If none has, it is a random colour, with new hidden pieces to make up
// three.
ShuffleStock::Pieces& PiecesToPlant(ShuffleStock& stock, std::span<const EliminateItemType> fillTypes,
                                    RuleHost& level) {
  for (EliminateItemType colour : fillTypes) {
    if (stock.Of(colour).size() >= kPlantedCount) return stock.Of(colour);
  }
  const EliminateItemType colour = Pick(fillTypes, level.Random());
  while (stock.Of(colour).size() < kPlantedCount) {
    stock.Of(colour).push_back(ShuffleStock::Make(level.Page(), colour));
    stock.Of(colour).back().item->object.SetActive(false);
  }
  return stock.Of(colour);
}

// Moves the first three of `pieces` out of that list and into the slots, the last one first.
void AddOverThreeToDerizSlots(ShuffleStock::Pieces& pieces, CellSet slots, const Cells& grids,
                              std::vector<EliminateRefreshInfo>& refreshInfos) {
  for (size_t i = 0; Coord at : slots) pieces[i++].toG = grids[at];
  refreshInfos.insert(refreshInfos.end(), pieces.rend() - kPlantedCount, pieces.rend());
  pieces.erase(pieces.begin(), pieces.begin() + kPlantedCount);
}

// There are never fewer pieces than cells; for each new one that was planted, one is left over and leaves the board.
void FillGrids(std::vector<EliminateGrid*> gridList, ShuffleStock::Pieces itemList,
               std::vector<EliminateRefreshInfo>& refreshInfos, engine::Random& random) {
  while (!gridList.empty()) {
    EliminateGrid* grid = TakeAny(gridList, random);
    refreshInfos.push_back(TakeAny(itemList, random));
    refreshInfos.back().toG = grid;
  }
  refreshInfos.insert(refreshInfos.end(), itemList.begin(), itemList.end());
}

}  // namespace

bool Shuffles::RefreshGrids(std::vector<EliminateRefreshInfo>& refreshInfos) {
  refreshInfos.clear();
  ShuffleStock stock(level.Page(), /*withSpecials=*/false);
  const std::optional<CellSet> slots = FindRefreshGridSlots(level.Page(), stock.cells);
  if (!slots) {
    level.Page().Scene().log.Warning("<color=red>需要刷新，但是居然找不到刷新的三个槽</color>");
    return false;
  }

  const std::vector<EliminateItemType> fillTypes = FillTypes(level.Page());
  std::vector<EliminateGrid*> toFill;
  for (EliminateItemType colour : fillTypes) {
    for (const EliminateRefreshInfo& piece : stock.Of(colour)) {
      if (!slots->Has(piece.fromG->At())) toFill.push_back(piece.fromG);
    }
  }

  AddOverThreeToDerizSlots(PiecesToPlant(stock, fillTypes, level), *slots, level.Page().GetGrids(), refreshInfos);

  ShuffleStock::Pieces rest;
  for (EliminateItemType colour : fillTypes) std::ranges::copy(stock.Of(colour), std::back_inserter(rest));
  FillGrids(std::move(toFill), std::move(rest), refreshInfos, level.Random());
  return true;
}

}  // namespace deriz
