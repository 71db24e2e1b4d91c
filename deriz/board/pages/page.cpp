#include "deriz/board/pages/page.h"

#include <algorithm>

#include "deriz/board/board_host.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page_background.h"
#include "deriz/words/goal_types.h"
#include "deriz/words/item_names.h"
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

}  // namespace

EliminatePage::EliminatePage(engine::Object& pageRoot, const EliminatePageData& pageData, BoardHost& host,
                             int pageIndex)
    : stock(*this, host),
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
      ReportLeftOut(object.itemType, {object.gridH, object.gridW});
    }
  }
  background = std::make_unique<PageBackground>(*this);
}

// The pieces go with the page's object. They must not outlive the cells that they name.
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
  ForEachItem([](EliminateItem& item) {
    if (item.Element()) item.Element()->OnPageBuilt();
  });
  for (size_t i = 0; i < records.size(); ++i) cells[i].InitialClapBoards(records[i].clapBoards);
  // Last, so that they can avoid matching the pieces that the level has placed.
  FillRandomItems(pageData);
}

void EliminatePage::RemoveDynamicStrategyItemID(int itemID) const {
  if (itemID == EliminateItem::kUnplanned) return;
  for (EliminateGrid* grid : scanOrder) grid->plan.RemoveDynamicStrategyItemID(itemID);
}

void EliminatePage::ReportLeftOut(EliminateItemType itemType, Coord at) const {
  const std::string name = IsItemType(ToInt(itemType)) ? std::string(ItemTypeName(itemType)) : engine::ToText(itemType);
  root->scene.log.Error(engine::Format("grid[{0},{1}] type=<color=orange>{2}</color> assetName={3}", at.h, at.w, name,
                                       EliminateConstant::GetItemAssetName(itemType)));
}

// Slots are read as their turn comes, since a visit may empty or fill them.
template <class F>
void EliminatePage::ForEachItem(F visit) {
  for (const EliminateGrid* cell : scanOrder) {
    for (EliminateItem* item : cell->GetAllItems()) {
      if (item) visit(*item);
    }
  }
}

void EliminatePage::FreshTarget(EliminateItemType itemType, int count) {
  for (EliminateTargetData& target : pageTargets) {
    if (target.targetType == MergeNoNecessaryType(itemType)) target.Count += count;
  }
}

bool EliminatePage::IsTarget(EliminateItemType itemType) const {
  return std::ranges::any_of(pageTargets, [itemType](const EliminateTargetData& target) {
    return target.Count > 0 && target.targetType == MergeNoNecessaryType(itemType);
  });
}

bool EliminatePage::IsPageTargetFinished() {
  const auto met = [](const EliminateTargetData& target) { return target.Count <= 0; };
  isPageTargetFinished = isPageTargetFinished || std::ranges::all_of(pageTargets, met);
  return isPageTargetFinished;
}

void EliminatePage::SpreadOneInteractionDoneBeforeReactionEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDoneBeforeReaction(); });
}

void EliminatePage::SpreadOneInteractionDoneAfterReactionEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDoneAfterReaction(); });
}

void EliminatePage::SpreadOneInteractionDoneEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionDone(); });
  for (const EliminateGrid* cell : scanOrder) {
    for (const EliminateDirection served : kDirections) {
      if (EliminateSpawn* spawner = cell->GetSpawner(served)) spawner->OnOneInteractionDone();
    }
  }
}

void EliminatePage::SpreadOneInteractionReactionDoneEvent() {
  ForEachItem([](EliminateItem& item) { item.OnOneInteractionReactionDone(); });
}

void EliminatePage::OnTargetCollectDone(EliminateItemType collectItemType) {
  ForEachItem([collectItemType](EliminateItem& item) { item.OnTargetCollectDone(collectItemType); });
}

bool EliminatePage::IsSomethingFlying() {
  return std::ranges::any_of(elements, [](const auto& element) { return element->IsSomethingFlying(); });
}

bool EliminatePage::WindWave() {
  return std::ranges::count_if(elements, [](const auto& element) { return element->WindWave(); }) > 0;
}

void EliminatePage::StopCoroutines() {
  routines.StopAll();
  ForEachItem([](EliminateItem& item) { item.StopRoutines(); });
}

}  // namespace deriz
