#include "deriz/manager/strategy/stages.h"

#include "deriz/rules/board_view.h"

namespace deriz {
namespace {

using Type = EliminateItemType;

constexpr int kAnyNumber = 9999;

int StateOf(Type type) { return IsDerizItemType(type) ? 1 << ColourIndex(type) : 0; }

}  // namespace

Stages::Stages(SimulatedPage& page, const Order& cascade, const Order& swap)
    : page(page),
      swap(swap),
      order(cascade.counts.IsSpent() ? swap : cascade),
      isSwapMode(cascade.counts.IsSpent()),
      interNone(swap.counts.Props() < 1) {}

// When the depth runs out, the pieces that still wait are left to their spawners.
void Stages::Run(int depth, bool isWin) {
  for (; depth > 0; --depth) {
    page.Fill();
    if (IsWhole() || isWin) return page.MutualSetGrids();

    const bool progress = MakeShapes();
    if (order.counts.IsSpent()) {
      if (isSwapMode) interNone = true;
      if (!std::exchange(isSwapMode, true)) order = swap;
    }
    if (IsWhole() || !progress) return page.MutualSetGrids();
  }
}

bool Stages::MakeShapes() {
  const StageView view = Look();
  hadWaitingCell |= !view.isSpawnItemGrids.Empty();
  std::vector<DerizInfor> chosen = Choose(view);
  const bool progress = std::ranges::any_of(chosen, [&](const DerizInfor& shape) {
    return shape.syntheticType != Type::None || !view.isSpawnItemGrids.HasAll(shape.cells);
  });
  if (!chosen.empty() && (progress || order.counts.Plain() >= 1)) Apply(chosen);
  return progress;
}

StageView Stages::Look() const {
  StageView view;
  for (const RGrid& cell : page.cells) {
    const Type type = cell.rItem ? cell.rItem->itemType : Type::None;
    view.certainAndPathWeights[cell.at] = cell.weight + (type == Type::None ? 0 : CertainWeight);
    if (type == Type::None) view.isSpawnItemGrids.Add(cell.at);
    if (IsDerizItemType(type)) view.occupationWholeList[ColourIndex(type)].Add(cell.at);
  }
  return view;
}

Grid<int> Stages::ColourStates() const {
  Grid<int> gridsState;
  for (const RGrid& cell : page.cells) {
    const RItem* item = cell.rItem;
    if (cell.freezeDeriz || !item || !item->enableDeriz) continue;
    if (item->syntheticType != Type::None || item->interSyntheticType != Type::None) continue;
    gridsState[cell.at] = StateOf(item->itemType);
    if (!item->WaitsForColour()) continue;
    for (const Type type : *item->spawnItemTypes) gridsState[cell.at] |= StateOf(type);
  }
  return gridsState;
}

std::vector<DerizInfor> Stages::Choose(const StageView& view) {
  const MatchCounts& counts = order.counts;
  const int freeDepth = view.isSpawnItemGrids.Empty() ? 0 : MAX_GRID_HEIGHT - view.isSpawnItemGrids.First().h;
  hurry = hurry && freeDepth < counts.Props();

  ShapeChoice choice(RehearsalDerizSynthetic(page.page, ColourStates(), isSwapMode), view, order.gathers, isSwapMode);
  if (counts.Props() >= 1) {
    if (!hurry) choice.FilterPropDerizResult(counts, ShapeChoice::propDistanceWeightThreshold);
    if (choice.chosen.empty()) choice.FilterDerizResult(kAnyNumber);
  }
  if (choice.chosen.empty()) {
    if (counts.Props() >= 1) choice.FilterPropDerizResult(counts, /*weightThreshold=*/0);
    if (counts.Plain() >= 1) choice.FilterDerizResult(counts.Plain());
  }
  return std::move(choice.chosen);
}

void Stages::Apply(std::vector<DerizInfor>& chosen) {
  const auto isLaidOut = [&](const DerizInfor& shape) { return isSwapMode && shape.syntheticType != Type::None; };
  for (DerizInfor& shape : chosen) {
    const bool makesSpecial = shape.syntheticType != Type::None;
    shape.planNumber = propShapes + plainShapes;
    for (const Coord at : shape.cells) {
      RGrid& cell = *page.rGrids[at];
      cell.rItem->itemType = shape.derizType;
      if (isLaidOut(shape)) {
        cell.rItem->interSyntheticType = shape.syntheticType;
        continue;
      }
      cell.derizInfors.push_back(shape);
      if (makesSpecial && at == Coord{shape.syntheticIndexH, shape.syntheticIndexW}) {
        cell.rItem->syntheticType = shape.syntheticType;
      } else {
        cell.rItem = nullptr;
      }
    }
    ++(makesSpecial ? propShapes : plainShapes);
    int& left = order.counts[FamilyMaking(shape.syntheticType)];
    left = std::max(left - 1, 0);
  }

  // No match may grow by chance.
  for (const DerizInfor& shape : chosen) {
    if (isLaidOut(shape)) continue;
    for (const Coord at : shape.cells) page.DeleteNeighbor(at, shape.derizType);
  }
  page.ColourPiecesAhead();
}

}  // namespace deriz
