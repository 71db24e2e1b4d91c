#include "deriz/manager/strategy/simulated_page.h"

#include <algorithm>
#include <ranges>
#include <tuple>

#include "deriz/board/cells/spawner.h"
#include "deriz/rules/random_choices.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using Type = EliminateItemType;
using Path = RGrid::FromPathType;

constexpr int kSpawnerWeight = 10200;
constexpr int kMinWeight = 10000;

// The other cells of each line of three, and of each square, that a cell can be part of.
constexpr Coord sameCouples[][2] = {{{2, 0}, {1, 0}}, {{1, 0}, {-1, 0}}, {{-1, 0}, {-2, 0}},
                                    {{0, 2}, {0, 1}}, {{0, 1}, {0, -1}}, {{0, -1}, {0, -2}}};
constexpr Coord sameTripples[][3] = {
    {{1, 0}, {1, 1}, {0, 1}}, {{0, 1}, {-1, 1}, {-1, 0}}, {{-1, 0}, {-1, -1}, {0, -1}}, {{0, -1}, {1, -1}, {1, 0}}};

bool IsItemAlive(const EliminateItem* item) { return item && !item->IsDying() && item->object.Active(); }

bool IsGridEnableFall(const EliminateGrid& grid) {
  const auto freezes = [](const EliminateItem* item) { return IsItemAlive(item) && item->FreezeFall(); };
  if (grid.EnableInDisableOut() || std::ranges::any_of(grid.GetAllItems(), freezes)) return false;
  return !IsItemAlive(grid.GetDerizItem()) || grid.GetDerizItem()->EnableFall();
}

bool IsGridFreezeDeriz(const EliminateGrid& grid, bool isGridEnableFall) {
  return std::ranges::any_of(grid.GetAllItems(), [&](const EliminateItem* item) {
    return IsItemAlive(item) && item->FreezeDeriz() && (!item->EnableFall() || !isGridEnableFall);
  });
}

bool WeightRGridSort(const RGrid* a, const RGrid* b) { return std::tie(a->weight, a->at) > std::tie(b->weight, b->at); }

bool WeightNextRoadSort(const RGrid* a, const RGrid* b) {
  return std::pair(a->passItems.size(), a->at) < std::pair(b->passItems.size(), b->at);
}

// Follows all roads, and cuts each that leads back to a cell through which it has come.
class RingCutter {
 public:
  void Walk(RGrid& cell) {
    if (done.Has(cell.at)) return;
    onTheWay.Add(cell.at);
    if (cell.mainRoad && !Follow(*cell.mainRoad)) cell.mainRoad = nullptr;
    for (RGrid* side : std::exchange(cell.subRoads, {})) {
      if (Follow(*side)) cell.subRoads.push_back(side);
    }
    onTheWay.Remove(cell.at);
    done.Add(cell.at);
  }

 private:
  bool Follow(RGrid& next) {
    if (onTheWay.Has(next.at)) return false;
    Walk(next);
    return true;
  }

  CellSet onTheWay, done;
};

void PreTreatSubHeadPathType(RGrid& head);

void MarkSideRoadsAlong(RGrid& first) {
  for (RGrid* cell = &first; cell; cell = cell->mainRoad) {
    for (RGrid* side : cell->subRoads) {
      if (side->fromPathType == Path::None) PreTreatSubHeadPathType(*side);
    }
  }
}

void PreTreatSubHeadPathType(RGrid& head) {
  head.fromPathType = Path::SubHead;
  for (RGrid* cell = head.mainRoad; cell; cell = cell->mainRoad) cell->fromPathType = Path::FromStraight;
  MarkSideRoadsAlong(head);
}

// `counts` keeps the result for each head, since many cells may lead to it.
int PreTreatSubHeadPathCount(RGrid& head, Grid<int>& counts) {
  int sum = 0;
  for (RGrid* cell = &head; cell; cell = cell->mainRoad) {
    int deepest = 0;
    for (RGrid* side : cell->subRoads) {
      if (side->fromPathType != Path::SubHead) continue;
      if (counts[side->at] == 0) counts[side->at] = PreTreatSubHeadPathCount(*side, counts);
      deepest = std::max(deepest, counts[side->at]);
    }
    cell->toSubHeadCount = sum += deepest;
  }
  return sum + 1;
}

// From the top row down, each row from the left.
std::vector<RGrid*> SpawnersDownwards(const Grid<RGrid*>& rGrids) {
  std::vector<RGrid*> found;
  for (const Coord scanned : kAllCoords) {
    RGrid* cell = rGrids(MAX_GRID_HEIGHT - 1 - scanned.h, scanned.w);
    if (cell && cell->spawner) found.push_back(cell);
  }
  return found;
}

}  // namespace

void RItem::Initialize(EliminateItem& item) {
  const auto holdsAndFalls = [](const EliminateItem* cover) {
    return cover && cover->FreezeDeriz() && cover->EnableFall();
  };
  item.dynamicStrategyID = ID;
  fromItem = &item;
  itemType = item.GetItemType();
  enableDeriz = item.EnableDeriz() && std::ranges::none_of(item.GetContainGrid()->GetAllItems(), holdsAndFalls);
}

void RItem::Initialize(const EliminateSpawn& spawner) { spawnItemTypes = spawner.GetCanDynamicSpawnTypes(); }

void RItem::Initialize(Type propType) {
  itemType = propType;
  enableDeriz = false;
}

void RGrid::Initialize(EliminateGrid& cell, bool freezesDeriz, bool enablesFall) {
  grid = &cell;
  at = cell.At();
  spawner = cell.GetSpawner();
  freezeDeriz = freezesDeriz;
  enableFall = enablesFall;
}

void RGrid::InitializeRoad(const Grid<RGrid*>& rGrids) {
  if (!enableFall) return;
  if (const EliminatePortal* portal = grid->ExistPortal()) mainRoad = rGrids[portal->outterGrid->At()];
  for (const NextGrid& next : grid->GetNextGrids()) {
    RGrid* road = rGrids[next.grid->At()];
    if (next.straight && !mainRoad) {
      mainRoad = road;
    } else if (road && std::ranges::count(subRoads, road) == 0) {
      subRoads.push_back(road);
    }
  }
}

SimulatedPage::SimulatedPage(const EliminatePage& page, engine::Random& random, int& IDCounter)
    : page(page), random(random), IDCounter(IDCounter) {
  cells.reserve(page.AllGrids().size());
  for (EliminateGrid* grid : page.AllGrids()) {
    const bool enableFall = IsGridEnableFall(*grid), freezeDeriz = IsGridFreezeDeriz(*grid, enableFall);
    EliminateItem* piece = IsItemAlive(grid->GetDerizItem()) ? grid->GetDerizItem() : nullptr;
    if (!enableFall && (freezeDeriz || (piece && !piece->EnableDeriz()))) continue;

    RGrid& cell = cells.emplace_back();
    cell.Initialize(*grid, freezeDeriz, enableFall);
    rGrids[cell.at] = &cell;
    fillOrder.push_back(&cell);
    if (!piece) continue;
    cell.rItem = &NewItem();
    cell.rItem->Initialize(*piece);
  }
  LayRoads();
  MarkRoads();
  SpreadWeights();
  std::ranges::sort(fillOrder, WeightRGridSort);
}

RItem& SimulatedPage::NewItem() {
  RItem& item = items.emplace_back();
  item.ID = ++IDCounter;
  return item;
}

// Rings are entered from the spawners first, so that the way back is what gets cut.
void SimulatedPage::LayRoads() {
  for (RGrid& cell : cells) cell.InitializeRoad(rGrids);
  RingCutter cutter;
  for (RGrid* start : SpawnersDownwards(rGrids)) cutter.Walk(*start);
  for (RGrid& start : cells | std::views::reverse) cutter.Walk(start);

  for (RGrid& cell : cells) {
    if (cell.mainRoad) cell.mainRoad->mainPreRoad = &cell;
    for (RGrid* side : cell.subRoads) side->subPreRoads.push_back(&cell);
  }
}

void SimulatedPage::MarkRoads() {
  const std::vector<RGrid*> spawners = SpawnersDownwards(rGrids);
  for (RGrid* start : spawners) {
    for (RGrid* cell = start; cell; cell = cell->mainRoad) cell->fromPathType = Path::FromSpawnStraight;
  }
  for (RGrid* start : spawners) MarkSideRoadsAlong(*start);
  Grid<int> counts;
  for (RGrid& cell : cells) {
    if (cell.spawner) PreTreatSubHeadPathCount(cell, counts);
  }
}

void SimulatedPage::SpreadWeights() {
  std::vector<RGrid*> queue;
  for (RGrid& start : cells) {
    if (start.weight >= 1 && !start.spawner) continue;
    start.weight = start.spawner ? kSpawnerWeight : kMinWeight;
    queue = {&start};
    for (size_t i = 0; i < queue.size(); ++i) {
      const RGrid& cell = *queue[i];
      const auto raise = [&](RGrid& next) {
        const int weight = cell.weight + PathBaseWeight + next.toSubHeadCount * PathExtraWeight;
        if (next.weight >= weight) return;
        next.weight = weight;
        queue.push_back(&next);
      };
      if (cell.mainRoad) raise(*cell.mainRoad);
      for (RGrid* side : cell.subRoads) raise(*side);
    }
  }
}

void SimulatedPage::Fill() {
  for (RGrid* cell : fillOrder) {
    if (!cell->rItem) FillFromAbove(*cell);
  }
}

// Searches up the main road first, then up the side road that has been used most.
void SimulatedPage::FillFromAbove(RGrid& empty) {
  search.assign(1, {&empty});
  RItem* source = nullptr;
  while (!(source = TakeSource(*search.back().back()))) {
    const RGrid& cell = *search.back().back();
    RGrid::Roads above = cell.subPreRoads;
    std::ranges::sort(above, WeightNextRoadSort);
    if (cell.mainPreRoad) above.push_back(cell.mainPreRoad);
    if (!above.empty()) {
      search.push_back(above);
      continue;
    }
    // At a dead end, the untried cells of the same step are given up too.
    search.pop_back();
    if (search.empty() || search.back().size() == 1) return;
    search.back().pop_back();
  }

  search.pop_back();
  for (const RGrid::Roads& step : search) step.back()->passItems.push_back(source);
  empty.rItem = source;
  source->finalFallToGrid = &empty;
}

RItem* SimulatedPage::TakeSource(RGrid& cell) {
  if (cell.rItem || !cell.spawner) return std::exchange(cell.rItem, nullptr);
  RItem& spawned = NewItem();
  spawned.Initialize(*cell.spawner);
  cell.spawnRItems.push_back(&spawned);
  return &spawned;
}

void SimulatedPage::MutualSetGrids() {
  for (RGrid& cell : cells) {
    if (!cell.rItem || !cell.rItem->WaitsForColour()) continue;
    cell.rItem->itemType = MutualExclusionRandomType(cell.at);
    cell.rItem->finalFallToGrid = nullptr;
  }
}

void SimulatedPage::ColourPiecesAhead() {
  for (const RGrid& cell : cells) {
    bool isAhead = false;
    for (RItem* item : cell.passItems | std::views::reverse) {
      if (item->itemType != Type::None) {
        isAhead = true;
      } else if (isAhead && item->WaitsForColour() && item->finalFallToGrid) {
        item->itemType = MutualExclusionRandomType(std::exchange(item->finalFallToGrid, nullptr)->at);
      }
    }
  }
}

Type SimulatedPage::MutualExclusionRandomType(Coord at) {
  const std::vector<Type>& allowed = *rGrids[at]->rItem->spawnItemTypes;
  if (allowed.empty()) {
    page.Scene().log.Info(engine::Format("<color=red>rGrids[{0},{1}]无法设置元素生成类型</color>", at.h, at.w));
    return Type::None;
  }

  const auto typeAt = [&](Coord offset) {
    const RGrid* cell = rGrids.At(at + offset);
    return cell && cell->rItem ? std::optional(cell->rItem->itemType) : std::nullopt;
  };
  std::vector<Type> candidates = allowed;
  const auto avoid = [&](std::span<const Coord> others) {
    const std::optional<Type> type = typeAt(others[0]);
    if (type && std::ranges::all_of(others, [&](Coord other) { return typeAt(other) == type; })) {
      std::erase(candidates, *type);
    }
  };
  std::ranges::for_each(sameCouples, avoid);
  std::ranges::for_each(sameTripples, avoid);
  return Pick(candidates.empty() ? allowed : candidates, random);
}

void SimulatedPage::DeleteNeighbor(Coord centre, Type itemType) {
  for (const Coord offset : neighborOffset) {
    const RGrid* cell = rGrids.At(centre + offset);
    if (cell && cell->rItem && cell->rItem->WaitsForColour()) std::erase(*cell->rItem->spawnItemTypes, itemType);
  }
}

void SimulatedPage::WritePlan() const {
  ClearPlan(page);
  for (const RGrid& cell : cells) {
    CellPlan& plan = cell.grid->plan;
    for (const RItem* item : cell.passItems) plan.dynamicStrategyItemIDList.push_back(item->ID);
    plan.dynamicStrategySyntheticPropDerizInforList = cell.derizInfors;
    if (cell.spawnRItems.empty()) continue;

    std::vector<int> itemIDs;
    std::vector<Type> itemTypes;
    for (const RItem* item : cell.spawnRItems) {
      itemIDs.push_back(item->ID);
      itemTypes.push_back(item->itemType);
    }
    cell.spawner->SetDynamicStrategyGenerateItems(itemIDs, itemTypes);
  }
}

void ClearPlan(const EliminatePage& page) {
  for (EliminateGrid* grid : page.AllGrids()) {
    grid->plan.dynamicStrategyItemIDList.clear();
    grid->plan.dynamicStrategySyntheticPropDerizInforList.clear();
    grid->ResetSpawnerDynamicStrategyItems();
  }
}

}  // namespace deriz
