// How a page is built from its record, fills its random cells, and takes over the pieces of the page before.
#include <algorithm>
#include <bitset>

#include "deriz/board/board_host.h"
#include "deriz/board/cells/spawner.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/board/pages/page_background.h"
#include "deriz/board/pieces/piece_stock.h"
#include "deriz/words/goal_types.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/visual.h"

namespace deriz {
namespace {

constexpr int kLayerOrderStep = 10;
constexpr int kMarkerOrder = 45;  // over the Middle pieces, under their covers

// The board sits this much below the middle of the screen, to make room for the display above it.
constexpr float kBoardDrop = GRID_SIDE_SIZE * 0.77f;

// Where cell (0, 0) goes so that the cells in use are centred.
engine::Vec3 CentredOrigin(const std::vector<EliminateGridData>& cells, const BoardFraming& framing) {
  Coord low = {MAX_GRID_HEIGHT, MAX_GRID_WIDTH};
  Coord high;
  for (const EliminateGridData& cell : cells) {
    low = {std::min(low.h, cell.hIndex), std::min(low.w, cell.wIndex)};
    high = {std::max(high.h, cell.hIndex), std::max(high.w, cell.wIndex)};
  }
  const float drop = framing.offsetScreenScale * framing.orthographicSize + kBoardDrop / framing.offsetGridsScale;
  return {(low.w + high.w) * -GRID_SIDE_SIZE * 0.5f, (low.h + high.h) * -GRID_SIDE_SIZE * 0.5f - drop};
}

engine::Object& AddGroup(engine::Object& parent, std::string name, int order) {
  engine::Object& group = parent.Add(std::move(name));
  group.Add<engine::SortingGroup>().order = order;
  return group;
}

// The cells that would make a line of three, or a square, together with the one at (0, 0).
using Others = FixedList<Coord, 3>;
constexpr Others kMatchesAround[] = {
    {{2, 0}, {1, 0}},           {{1, 0}, {-1, 0}},          {{-1, 0}, {-2, 0}},
    {{0, 2}, {0, 1}},           {{0, 1}, {0, -1}},          {{0, -1}, {0, -2}},
    {{1, 0}, {1, 1}, {0, 1}},   {{0, 1}, {-1, 1}, {-1, 0}}, {{-1, 0}, {-1, -1}, {0, -1}},
    {{0, -1}, {1, -1}, {1, 0}},
};

using Types = FixedList<EliminateItemType, std::size(kMatchesAround)>;

Types TypesThatWouldMatch(const EliminateGrid& cell) {
  const auto typeAt = [&cell](Coord offset) {
    const EliminateGrid* other = cell.Neighbour(offset);
    return other && other->GetDerizItem() ? other->GetDerizItem()->GetItemType() : EliminateItemType::None;
  };
  Types types;
  for (const Others& others : kMatchesAround) {
    const EliminateItemType type = typeAt(others.front());
    const bool alike = std::ranges::all_of(others, [&](Coord offset) { return typeAt(offset) == type; });
    if (alike && type != EliminateItemType::None) types.push_back(type);
  }
  return types;
}

EliminateItem* TakeLoose(EliminateGrid& cell, EliminateLayer layer) {
  EliminateItem* item = cell.GetItemInLayer(layer);
  if (!item || !item->EnableFall() || item->IsDying() || item->GetItemController()) return nullptr;
  cell.RemoveItem(item, /*shouldFrush=*/false);
  return item;
}

// Takes the piece out of the cell if it can fall, and with it its cover if that can fall too.
OneGridItems GetOneGridItems(EliminateGrid& cell) {
  EliminateItem* piece = TakeLoose(cell, EliminateLayer::Middle);
  return {piece, piece ? TakeLoose(cell, EliminateLayer::Up1) : nullptr};
}

// Empties the row or column through `at` for a spawner, beginning at the end towards which its pieces fall.
std::deque<OneGridItems> TakeLine(const Cells& cells, Coord at, EliminateDirection served) {
  const Coord step = Offset(served);
  while ((at + step).OnBoard()) at = at + step;
  std::deque<OneGridItems> line;
  for (; at.OnBoard(); at = at - step) {
    const OneGridItems taken = cells[at] ? GetOneGridItems(*cells[at]) : OneGridItems{};
    if (taken.middleLayerItem) line.push_back(taken);
  }
  return line;
}

// False if the cell has a spawner for neither direction.
bool CarryLine(const Cells& from, const EliminateGrid& cell, EliminateDirection first) {
  const EliminateDirection served = cell.ExistSpawner(first) ? first : OppositeDirection(first);
  EliminateSpawn* spawner = cell.GetSpawner(served);
  if (spawner) spawner->AddPrePageItems(TakeLine(from, cell.At(), served));
  return spawner != nullptr;
}

}  // namespace

EliminatePage::EliminatePage(engine::Object& pageRoot, const EliminatePageData& pageData, BoardHost& host,
                             int pageIndex)
    : stock(std::make_unique<PieceStock>(*this, host)),
      host(host),
      pageIndex(pageIndex),
      pageMoveDirection(pageData.moveDirection == EliminateDirection::None ? EliminateDirection::Up
                                                                           : pageData.moveDirection),
      connectToPrePage(pageData.connectToPrePage == 1),
      forbidTapStep(pageData.forbidSingleTapStep),
      root(pageRoot.Add(engine::Format("page_{0}", pageIndex))),
      pageTargets(pageData.targets),
      routines(pageRoot.scene) {
  for (EliminateTargetData& target : pageTargets) target.targetType = MergeNoNecessaryType(target.targetType);
  PlaceRoots(pageData);
  InitialGrids(pageData);
  for (const EliminateItemData& object : pageData.itemControllers) {
    if (PartTypeOf(object.itemType) == EliminateItemType::None) {
      ReportSkipped(object.itemType, {object.gridH, object.gridW});
    }
  }
  background = std::make_unique<PageBackground>(*this);
}

// The pieces are destroyed with the page's object. They must not outlive the cells that they refer to.
EliminatePage::~EliminatePage() {
  routines.StopAll();
  if (root) root->Destroy();
}

void EliminatePage::PlaceRoots(const EliminatePageData& pageData) {
  engine::Object& gridsRoot = root->Add("grids");
  gridsRoot.SetPosition(CentredOrigin(pageData.grids, host.Framing()));
  originOffset = gridsRoot.World();
  for (int layer = 0; layer < MAX_LAYER_NUMBER; ++layer) {
    gridLayerRoots[layer] = &AddGroup(gridsRoot, engine::Format("layer_{0}", layer), layer * kLayerOrderStep);
  }
  markerRoot = &AddGroup(gridsRoot, "markers", kMarkerOrder);
}

void EliminatePage::InitialGrids(const EliminatePageData& pageData) {
  const std::vector<EliminateGridData>& records = pageData.grids;
  for (const EliminateGridData& record : records)
    grids(record.hIndex, record.wIndex) = &cells.emplace_back(*this, record);
  std::ranges::copy_if(grids, std::back_inserter(scanOrder), [](const EliminateGrid* cell) { return cell != nullptr; });

  for (size_t i = 0; i < records.size(); ++i) cells[i].InitialGrid(records[i]);
  for (size_t i = 0; i < records.size(); ++i) cells[i].InitialPortal(records[i].portal);
  NotifyPageBuilt();
  for (size_t i = 0; i < records.size(); ++i) cells[i].InitialClapBoards(records[i].clapBoards);
  // Last, so that they can avoid matching the pieces that the level has placed.
  FillRandomItems(pageData);
}

EliminateItem* EliminatePage::GetItemInstance(EliminateItemType itemType) { return stock->Take(itemType); }

void EliminatePage::ReleaseItemInstance(EliminateItem& item) { stock->Release(item); }

int EliminatePage::GetItemCount(EliminateItemType itemType) const { return stock->GetItemCount(itemType); }

void EliminatePage::Adopt(EliminateItem& item) { stock->Adopt(item); }

void EliminatePage::FillRandomItems(const EliminatePageData& pageData) {
  for (const EliminateGridData& record : pageData.grids) {
    EliminateGrid& cell = *grids(record.hIndex, record.wIndex);
    for (const EliminateItemData& itemData : record.items) {
      if (itemData.itemType != EliminateItemType::Random) continue;
      const Types excluded = TypesThatWouldMatch(cell);
      EliminateItem* item = GetItemInstance(pageData.randomItem.GetRandomType(excluded, host.Random()));
      if (item) cell.PlaceNew(*item);
    }
  }
}

void EliminatePage::AddPrePageItems(const Cells& prePageGrids) {
  if (!connectToPrePage) return;
  std::bitset<MAX_GRID_HEIGHT> rowsDone;
  std::bitset<MAX_GRID_WIDTH> columnsDone;
  for (const EliminateGrid* cell : scanOrder) {
    if (!rowsDone[cell->hIndex]) rowsDone[cell->hIndex] = CarryLine(prePageGrids, *cell, EliminateDirection::Left);
    if (!columnsDone[cell->wIndex]) columnsDone[cell->wIndex] = CarryLine(prePageGrids, *cell, EliminateDirection::Up);
  }
}

}  // namespace deriz
