// A cell's slots, fall state and locks. Hits are in cell_hits.cpp, its edges and its building in cell_edges.cpp.
#include "deriz/board/cells/cell.h"

#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"

namespace deriz {

using enum EliminateItemType;

engine::Vec3 EliminateGrid::Position() const { return parentPage.GetGridPosition(hIndex, wIndex); }

EliminateGrid* EliminateGrid::Neighbour(Coord offset) const { return parentPage.GetGrids().At(At() + offset); }

EliminateItem* EliminateGrid::GetTopCoverItem() const {
  for (int layer = ToInt(EliminateLayer::Top); layer > ToInt(EliminateLayer::Middle); --layer) {
    if (items[layer]) return items[layer];
  }
  return nullptr;
}

bool EliminateGrid::AnyItem(Question question) const {
  return std::ranges::any_of(items, [question](const EliminateItem* item) { return item && (item->*question)(); });
}

void EliminateGrid::ReplaceItem(EliminateItem* item, Placing placing) {
  if (!item) return;
  if (&item->Page() != &parentPage) parentPage.Adopt(*item);
  items[ToInt(item->GetItemLayer())] = item;
  if (placing.shouldReset) item->InitialItem(this);
  item->JustSetParentGrid(this);
  if (placing.shouldResetTrans) item->ResetTransform();
  if (placing.shouldFrush) OnItemChanged();
  item->SetSortingOrder(hIndex, wIndex);
}

bool EliminateGrid::RemoveItem(EliminateItem* item, bool shouldFrush) {
  const bool held = item && GetItemInLayer(item->GetItemLayer()) == item;
  if (held) items[ToInt(item->GetItemLayer())] = nullptr;
  if (shouldFrush) OnItemChanged();
  if (EliminateItem* uncovered = DyeItem()) host.GridDye(*uncovered);
  if (held) speed = 0;
  return held;
}

void EliminateGrid::Born(EliminateItem& bornItem, bool isPropBorn, bool shouldLock) {
  ReplaceItem(&bornItem, {.shouldReset = true});
  bornItem.Born(isPropBorn, shouldLock, /*isBonusTime=*/false);
}

bool EliminateGrid::CanSwitch() const {
  const EliminateItem* item = GetDerizItem();
  return enableSwitch && item && item->EnableSwitch() && !item->IsItemBusy() && !AnyCover(&EliminateItem::FreezeSwitch);
}

bool EliminateGrid::CanDoubleTap() const {
  const EliminateItem* item = GetDerizItem();
  return enableDoubleTap && item && item->EnableDoubleTap() && !item->IsItemBusy() &&
         !AnyCover(&EliminateItem::FreezeDoubleTap);
}

bool EliminateGrid::EnableGenerateItem() const {
  const EliminateItem* item = GetDerizItem();
  return !GetTopCoverItem() && (!item || item->EnableGenerateItem());
}

EliminateItem* EliminateGrid::DyeItem() const {
  constexpr std::array kProtecting = {Locker, Locker1, Locker2, CoverIce1, CoverIce2};
  EliminateItem* item = GetDerizItem();
  if (!EnableDye() || !item || item->GetItemType() != varyType || item->IsDying()) return nullptr;
  const EliminateItem* cover = GetTopCoverItem();
  return cover && std::ranges::count(kProtecting, cover->GetItemType()) > 0 ? nullptr : item;
}

bool EliminateGrid::IsGridBusyWithNoMissleInfo() {
  isGridBusyWithNoMissleInfo =
      std::ranges::any_of(items, [](const EliminateItem* item) { return item && item->IsItemBusy(); });
  return isGridBusyWithNoMissleInfo;
}

void EliminateGrid::OnItemChanged() {
  isFallFreezed = AnyItem(&EliminateItem::FreezeFall);
  const EliminateItem* item = GetDerizItem();
  const bool fed = ExistSpawner() && !ExistClapBoard(OppositeDirection(direction));
  canFallFrom = !isFallFreezed && ((item && item->EnableFall()) || fed);
  for (int layer = 0; layer < MAX_LAYER_NUMBER; ++layer) canFallTo[layer] = !items[layer] && !isFallFreezed;
}

void EliminateGrid::FallTo(EliminateItem& fallItem) {
  items[ToInt(fallItem.GetItemLayer())] = &fallItem;
  fallItem.SetSortingOrder(hIndex, wIndex);
  fallItem.FallTo(*this);
  OnItemChanged();
  if (EliminateItem* cover = GetTopCoverItem()) cover->SomeItemFallToSameGrid();
}

void EliminateGrid::LeaveFrom(EliminateItem& fallItem, float leavingSpeed) {
  RemoveItem(&fallItem, /*shouldFrush=*/true);
  if (fallItem.GetItemLayer() == EliminateLayer::Middle &&
      plan.IsDynamicStrategyItemIDDeriz(fallItem.dynamicStrategyID)) {
    plan.RemoveDynamicStrategyItemID(fallItem.dynamicStrategyID);
  }
  speed = leavingSpeed;
}

// Also reports a lock that ends exactly on a step: nothing else makes the falls look at the cell again.
bool EliminateGrid::AgeFallLock() {
  fallLockCountDown -= engine::kStepSeconds;
  if (fallLockCountDown >= engine::kNoTime) return false;
  fallLockCountDown = -1;
  return true;
}

void EliminateGrid::MissleLock(bool shouldLock, bool record) {
  missleLock = shouldLock;
  host.MissleLockChanged();
  if (record) missleLockCount += shouldLock ? 1 : -1;
}

bool EliminateGrid::RemoveDynamicStrategySyntheticProp(EliminateItemType propType, bool shouldRemoveWholeShape) {
  if (propType == None) return true;
  auto& shapes = plan.dynamicStrategySyntheticPropDerizInforList;
  if (shapes.empty() || shapes.front().syntheticType != propType) return false;
  if (!shouldRemoveWholeShape) {
    shapes.erase(shapes.begin());
    return true;
  }

  const DerizInfor shape = shapes.front();  // a copy: this cell removes it on the way
  bool allHadIt = true;
  for (const Coord at : shape.cells) {
    EliminateGrid* cell = parentPage.GetGrids()[at];
    if (cell && !cell->RemoveDynamicStrategySyntheticProp(propType, /*shouldRemoveWholeShape=*/false)) allHadIt = false;
  }
  return allHadIt;
}

}  // namespace deriz
