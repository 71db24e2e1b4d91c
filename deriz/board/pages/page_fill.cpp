// The pieces that a level leaves open: random ones, and those carried over from the page before.
#include <algorithm>
#include <bitset>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"

namespace deriz {
namespace {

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
  cell.RemoveItem(item, false);
  return item;
}

// The piece if it can fall, and with it its cover if that can.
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

void EliminatePage::FillRandomItems(const EliminatePageData& pageData) {
  for (const EliminateGridData& record : pageData.grids) {
    EliminateGrid& cell = *grids(record.hIndex, record.wIndex);
    for (const EliminateItemData& itemData : record.items) {
      if (itemData.itemType != EliminateItemType::Random) continue;
      const Types excluded = TypesThatWouldMatch(cell);
      EliminateItem* item = GetItemInstance(pageData.randomItem.GetRandomType(excluded, host.Random()));
      if (item) cell.Displace(*item);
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
