#include "deriz/elements/jigsaw.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/elements/looks/jigsaw_show.h"
#include "deriz/manager/level_run.h"
#include "deriz/rules/move.h"
#include "deriz/rules/random_choices.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Type = EliminateItemType;

constexpr float kFlourishTime = 1;
constexpr float kFlightTime = 1, kFlightTimePerUnit = 0.3f;
constexpr int kFirstColumnToBowLeft = 5;
constexpr double kPauseWhenFull = 0.1;

// Returns the cells of the frame: corners first, then top, bottom, left, right and middle. `Collect` picks a random
// index.
std::vector<Coord> CellsOf(Coord topLeft, int width, int height) {
  std::vector<Coord> cells;
  for (int down = 0; down < height; ++down) {
    for (int right = 0; right < width; ++right) cells.push_back({topLeft.h - down, topLeft.w + right});
  }
  const Coord last = cells.back();
  std::ranges::stable_sort(cells, {}, [&](Coord at) {
    const bool top = at.h == topLeft.h, bottom = at.h == last.h, left = at.w == topLeft.w, right = at.w == last.w;
    return (top || bottom) && (left || right) ? 0 : top ? 1 : bottom ? 2 : left ? 3 : right ? 4 : 5;
  });
  return cells;
}

JigsawPanel* PanelOf(const engine::Ref<EliminateItem>& item) {
  return static_cast<JigsawPanel*>(BoardObject::Of(item.Get()));
}

}  // namespace

void JigsawPanel::SetUp(const EliminateItemData& record, CellSpan cells) {
  const EliminateCollectData& data = record.collectData;
  topLeft = {record.gridH, record.gridW};
  weight = data.count;
  grids.assign(cells.begin(), cells.end());
  emptyCells = CellsOf(topLeft, data.width, data.height);
  unfilledCount = data.width * data.height;

  const engine::Vec3 toMiddle = engine::Vec3(data.width - 1, 1 - data.height) * (GRID_SIDE_SIZE / 2);
  item.SetPosition(item.Page().GetGridPosition(topLeft.h, topLeft.w) + toMiddle);
  show = &Show().Need<JigsawShow>();
  show->SetSize(data.width, data.height);
}

void JigsawPanel::SetPlaceHolders() {
  std::erase_if(grids, [this](const EliminateGrid* cell) {
    return cell->GetItemInLayer(item.GetItemLayer()) || cell->ExistConveyBelt();
  });
  placeHolders = PlaceParts(grids);
}

void JigsawPanel::Collect(const EliminateGrid& boxGrid) { item.Run(Fly(TakeAny(emptyCells, run.random), boxGrid)); }

engine::Routine JigsawPanel::Fly(Coord cell, const EliminateGrid& boxGrid) {
  const Busy::Token flying = Work();
  const engine::Vec3 start = boxGrid.Position(), end = item.Page().GetGridPosition(cell.h, cell.w);
  const float aside = run.random.Real(0.5f, 1) * (boxGrid.wIndex < kFirstColumnToBowLeft ? 1.0f : -1.0f);
  const engine::Vec3 corner((start.x + end.x) / 2 + aside, end.y + run.random.Real(1, 2));
  const FlourishFlight flight{
      .start = start,
      .corner = corner,
      .end = end,
      .flourishTimeCost = kFlourishTime,
      .moveTimeCost = kFlightTime + (Distance(start, corner) + Distance(corner, end)) * kFlightTimePerUnit};
  engine::Object& copy = run.effects.GetEffect(GetFlyItemName(Type::JigsawBox), /*shouldActive=*/false);
  co_await run.mover.PopFly(copy, flight);

  run.effects.ReleaseEffect(copy);
  show->AddPiece(topLeft.h - cell.h, cell.w - topLeft.w);
  run.PlaySound(EliminateSoundType::JigsawPieceLanding, end);
  ShowEffect(PARTICLE_JIGSAW_PIECE_LANDING, end);
  if (--unfilledCount == 0) co_await JigsawPanelDestroy();
}

engine::Routine JigsawPanel::JigsawPanelDestroy() {
  const ElementSettings::Jigsaw& times = run.elements.settings.jigsaw;
  co_await engine::Seconds(kPauseWhenFull);
  Play(EliminateSoundType::JigsawDestroy);
  show->Celebrate(times.animaTime);
  co_await engine::Seconds(times.animaPanelHideDelay);
  for (const engine::Vec3 piece : show->HidePanel()) ShowEffect(PARTICLE_JIGSAW_PANEL, piece);
  co_await engine::Seconds(times.animaTime - times.animaPanelHideDelay);

  for (const auto& placeHolder : placeHolders) {
    if (placeHolder) placeHolder->ForceDestroy(kNoReaction, kNoDelay);
  }
  run.FreshTarget(Type::Jigsaw, -1, /*isPreFresh=*/false);
  item.ForceDestroy(kNoReaction, kNoDelay);
}

void EliminateJigsaw::SortJigsaws(std::vector<JigsawPanel*> panels) {
  std::ranges::stable_sort(panels, std::greater(), &JigsawPanel::Weight);
  for (JigsawPanel* panel : panels) {
    panel->SetPlaceHolders();
    groupList.emplace_back(panel->Item());
  }
}

void EliminateJigsaw::CollectOneJigsawPiece(const EliminateItem& jigsawItem) {
  const auto first =
      std::ranges::find_if(groupList, [](const auto& item) { return item && item->BroadLifeCount() > 0; });
  if (first != groupList.end()) PanelOf(*first)->Collect(*jigsawItem.GetContainGrid());
}

int EliminateJigsaw::GetJigsawLeftCount() const {
  int left = 0;
  for (const auto& item : groupList) left += item ? item->BroadLifeCount() : 0;
  return left;
}

}  // namespace deriz
