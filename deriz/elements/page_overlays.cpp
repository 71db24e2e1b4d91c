#include "deriz/elements/page_overlays.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/liquid_animation.h"
#include "deriz/elements/looks/under_water_show.h"
#include "deriz/words/effect_names.h"
#include "engine/content/template.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Type = EliminateItemType;
using Layer = EliminateLayer;

constexpr std::string_view UNDER_WATER_SHOW = "e_uwater_show";
constexpr std::string_view PLASTICINE_SPREAD_ANIMATION = "e_plast_ani";

template <class Test>
Grid<bool> GridWhere(const EliminatePage& page, Test test) {
  Grid<bool> cells;
  for (const EliminateGrid* cell : page.AllGrids()) cells[cell->At()] = test(*cell);
  return cells;
}

// The cells that hold a living piece of this type, at this life index or above.
Grid<bool> CellsWith(const EliminatePage& page, Type type, int leastLife = 0) {
  if (page.GetItemCount(type) == 0) return {};
  return GridWhere(page, [=, layer = FindDefinition(type)->layer](const EliminateGrid& cell) {
    const EliminateItem* item = cell.GetItemInLayer(layer);
    return item && item->GetOriginItemType() == type && !item->IsDying() && item->LifeIndex() >= leastLife;
  });
}

}  // namespace

engine::Object& AddToLayer(EliminatePage& page, std::string_view name, Layer layer) {
  return engine::Instantiate(std::string("deriz/").append(name), page.GetLayerRoot(layer));
}

void PageOverlays::Refresh() {
  RefreshGrassShow();
  RefreshJamShow();
  RefreshUnderWaterShow();
  RefreshVirusShow();
  RefreshPlasticineShow();
}

// New grass is only drawn once it has grown. A belt carries the grass piece away, but its cell keeps the grass.
void PageOverlays::RefreshGrassShow() {
  if (page.GetItemCount(Type::Grass) == 0) return;
  Show(grass, GRASS_SHOW, Layer::Bottom, GridWhere(page, [](const EliminateGrid& cell) {
         return cell.ExistGrass() && (cell.GetItemInLayer(Layer::Bottom) || cell.ExistConveyBelt());
       }));
}

void PageOverlays::RefreshJamShow() { Show(jam, JAM_PART_SHOW, Layer::Down1, CellsWith(page, Type::Jam)); }

void PageOverlays::RefreshUnderWaterShow() {
  Grid<bool> wet = CellsWith(page, Type::UnderIce);
  std::ranges::transform(wet, CellsWith(page, Type::UnderIce1), wet.begin(), std::logical_or());
  Show(water, UNDER_WATER_SHOW, Layer::Down2, wet);
  if (water.show) {
    water.show->object.Need<EliminateUnderWaterShow>().SetUnderIce(CellsWith(page, Type::UnderIce, /*leastLife=*/1));
  }
}

void PageOverlays::RefreshVirusShow() { Show(virus, VIRUS_SHOW, Layer::Middle, CellsWith(page, Type::Virus)); }

void PageOverlays::RefreshPlasticineShow() {
  Show(plasticine, PLASTICINE_SHOW, Layer::Middle, CellsWith(page, Type::Plasticine));
}

void PageOverlays::Show(Area& area, std::string_view name, Layer layer, Grid<bool> cells) {
  if (area.flowingInto) cells[*area.flowingInto] = false;
  if (!area.show && cells != Grid<bool>()) area.show = AddToLayer(page, name, layer).Get<AreaShow>();
  if (area.show) area.show->SetCells(cells);
}

void PageOverlays::PlayVirusSpreadAnimation(const EliminateGrid* virusGrid) {
  if (virusGrid) PlaySpread(virus, VIRUS_SPREAD_ANIMATION, *virusGrid, CellsWith(page, Type::Virus));
}

void PageOverlays::PlayPlasticineSpreadAnimation(const EliminateGrid* plasticineGrid) {
  if (plasticineGrid) {
    PlaySpread(plasticine, PLASTICINE_SPREAD_ANIMATION, *plasticineGrid, CellsWith(page, Type::Plasticine));
  }
}

void PageOverlays::PlaySpread(Area& area, std::string_view name, const EliminateGrid& cell, const Grid<bool>& cells) {
  if (!area.spreadAnimation)
    area.spreadAnimation = AddToLayer(page, name, Layer::Middle).Get<EliminateLiquidAnimation>();
  if (!area.spreadAnimation) return;
  area.flowingInto = cell.At();
  area.spreadAnimation->PlayAnimation(cell.At(), LiquidCode(cells, cell.At()), [this, &area] {
    area.flowingInto.reset();
    Refresh();
  });
}

}  // namespace deriz
