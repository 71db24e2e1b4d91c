#include "deriz/board/pages/page_background.h"

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/presentation/grid_background.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/draw/sprite.h"

namespace deriz {
namespace {

constexpr int kBackgroundOrder = -10;

engine::Object& AddAtOrigin(const EliminatePage& page, engine::Object& parent, std::string name) {
  engine::Object& root = parent.Add(std::move(name));
  root.SetWorld(page.Origin());
  root.layer = EliminateConstant::LAYER_GRID;
  return root;
}

engine::Object* PlaceAt(EliminatePage& page, std::string_view name, engine::Object& root, Coord at) {
  engine::Object* instance = page.Host().GetInstance(name, root);
  if (instance) instance->SetPosition({at.w * GRID_SIDE_SIZE, at.h * GRID_SIDE_SIZE});
  return instance;
}

}  // namespace

PageBackground::PageBackground(EliminatePage& page) {
  engine::Object& backgroundShow = page.Root().Add("backgroundShow");
  backgroundShow.Add<engine::SortingGroup>().order = kBackgroundOrder;
  gridDyeRoot = &AddAtOrigin(page, backgroundShow, "gridDyeRoot");
  InitialGridDyeItem(page);
  InitialBackground(page, AddAtOrigin(page, backgroundShow, "background"));
  pageGridBackgroundGO = page.Host().GetInstance(EliminateConstant::BACKGROUND_PAGE_GRIDS, backgroundShow);
  ShowPageGridBackground(false);
}

void PageBackground::InitialGridDyeItem(EliminatePage& page) {
  for (const EliminateGrid* cell : page.AllGrids()) {
    if (!cell->EnableDye()) continue;
    if (engine::Object* mark = PlaceAt(page, EliminateConstant::GRID_DYE, *gridDyeRoot, cell->At())) {
      mark->Need<engine::Sprite>("show").order = cell->wIndex - MAX_GRID_WIDTH * cell->hIndex;
    }
  }
}

void PageBackground::InitialBackground(EliminatePage& page, engine::Object& backgroundRoot) {
  Grid<bool> area;
  for (const EliminateGrid* cell : page.AllGrids()) area[cell->At()] = true;

  for (const Coord at : kAllCoords) {
    const auto frame = FrameParts(area, at);
    if (!area[at] && frame.empty()) continue;
    engine::Object* instance = PlaceAt(page, EliminateConstant::GRID_BACKGROUND, backgroundRoot, at);
    if (!instance) continue;

    auto& piece = instance->Need<EliminateGridBackground>();
    gridsBackground[at] = &piece;
    for (const GridPart part : frame) piece.Show(part);
    if (!area[at]) continue;
    piece.Show(GridPart::background);
    piece.Show((at.h + at.w) % 2 == 1 ? GridPart::fillDark : GridPart::fillBright);
    page.GetGrids()[at]->SetGridBackground(piece);
  }
}

void PageBackground::HideBackgroundStaticPieces() {
  for (EliminateGridBackground* piece : gridsBackground) {
    if (piece) piece->HideGridStaticPieces();
  }
  gridDyeRoot->SetActive(false);
}

void PageBackground::ShowBackgroundStaticPieces() {
  for (EliminateGridBackground* piece : gridsBackground) {
    if (piece) piece->ShowGridStaticPieces();
  }
  gridDyeRoot->SetActive(true);
}

void PageBackground::SetGridBackground(engine::PictureRef pageGridTexture, float xScale, float yScale) {
  if (!pageGridBackgroundGO) return;
  pageGridBackgroundGO->Need<engine::Sprite>().SetPicture(std::move(pageGridTexture));
  pageGridBackgroundGO->SetScale({xScale, yScale});
}

void PageBackground::ShowPageGridBackground(bool show) {
  if (pageGridBackgroundGO) pageGridBackgroundGO->SetActive(show);
}

}  // namespace deriz
