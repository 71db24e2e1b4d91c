#include "deriz/elements/page_elements.h"

#include <algorithm>

#include "deriz/board/level/object_plan.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/charge_lightning.h"
#include "deriz/elements/conveyer_belt.h"
#include "deriz/elements/level_piece.h"
#include "deriz/elements/milk_conveyer.h"
#include "deriz/elements/wind.h"
#include "deriz/manager/level_run.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"

namespace deriz {
namespace {

using Type = EliminateItemType;

// Whether the object would break another, or be torn apart by a belt. The build refuses such levels, but a level text
// from elsewhere may hold them.
bool Collides(Type type, const std::vector<EliminateGrid*>& cells) {
  if (type == Type::Jigsaw) return false;  // it only hides what is there
  const PieceDefinition* part = FindDefinition(PartTypeOf(type));
  return std::ranges::any_of(cells, [&](const EliminateGrid* cell) {
    const EliminateItem* there = part ? cell->GetItemInLayer(part->layer) : nullptr;
    const bool taken = there && (there->GetItemController() || !there->GetListeners().empty());
    return taken || cell->ExistConveyBelt() || std::ranges::count(cells, cell) > 1;
  });
}

}  // namespace

void AddPageElements(LevelRun& run, EliminatePage& page, const EliminatePageData& pageData) {
  auto made = std::make_unique<PageElements>(run, page);
  PageElements& elements = *made;
  run.elements.Add(elements);
  page.AddElement(std::move(made));
  elements.Build(pageData);
}

bool PageElements::IsSomethingFlying() { return run.elements.AtWork(page).Read(); }

void PageElements::Build(const EliminatePageData& pageData) {
  for (const ObjectPlan& plan : PlanObjects(pageData)) Build(plan);
  jigsaw.SortJigsaws(Objects<JigsawPanel>());
  FinishPieces(pageData);
  if (pageData.wind.existWind) page.AddElement(std::make_unique<EliminateWind>(run, page, pageData));
  overlays.Refresh();
}

void PageElements::Build(const ObjectPlan& plan) {
  const Type type = plan.record->itemType;
  std::vector<EliminateGrid*> cells;
  for (const Coord at : plan.cells) {
    if (EliminateGrid* cell = page.GetGrids().At(at)) cells.push_back(cell);
  }
  if (Collides(type, cells)) {
    run.scene.log.Warning(
        engine::Format("{0} at {1},{2} overlaps something and is left out", ItemTypeName(type), plan.at.h, plan.at.w));
  } else if (EliminateItem* item = page.GetItemInstance(IsLetter(type) ? Type::Letter : type)) {
    SetUpObject(*item, page.GetGrids().At(plan.at), *plan.record, cells);
  } else {
    page.ReportSkipped(type, plan.at);
  }
}

void PageElements::SetUpObject(EliminateItem& item, EliminateGrid* ownCell, const EliminateItemData& record,
                               CellSpan cells) {
  item.InitialItem(ownCell);
  if (ownCell) item.SetSortingOrder(ownCell->hIndex, ownCell->wIndex);
  BoardObject::Of(&item)->SetUp(record, cells);
  std::erase(objects, nullptr);
  objects.emplace_back(item);
}

// Hands their records to pieces of one cell, if no object has taken their place.
void PageElements::FinishPieces(const EliminatePageData& pageData) {
  for (const EliminateGridData& cell : pageData.grids) {
    const EliminateItem* piece = page.GetGrids()(cell.hIndex, cell.wIndex)->GetDerizItem();
    auto* element = piece ? dynamic_cast<LevelPiece*>(piece->Element()) : nullptr;
    if (!element) continue;
    const auto record = std::ranges::find(cell.items, piece->GetOriginItemType(), &EliminateItemData::itemType);
    if (record != cell.items.end()) element->TakeRecord(*record);
  }
}

void PageElements::Convey() {
  const std::vector<EliminateConveyerBelt*> belts = Objects<EliminateConveyerBelt>();
  for (EliminateConveyerBelt* belt : belts) belt->Convey();
  if (!belts.empty()) run.PlaySound(EliminateSoundType::ConveyerBelt, /*timeControl=*/false);
  for (EliminateMilkConveyer* conveyer : Objects<EliminateMilkConveyer>()) conveyer->MoveConveyer();
}

void PageElements::BatteryChargeLightning(const EliminateItem& battery) {
  std::vector<EliminateChargeLightning*> wanting = Objects<EliminateChargeLightning>();
  std::erase_if(wanting, [](const EliminateChargeLightning* lightning) { return lightning->CollectCount() <= 0; });
  if (!wanting.empty()) std::ranges::max(wanting, {}, &EliminateChargeLightning::Rank)->Collect(battery);
}

}  // namespace deriz
