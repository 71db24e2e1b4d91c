#include "deriz/tools/board_text.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/elements/page_elements.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

std::string CellText(const EliminateGrid* grid, BoardDetail detail) {
  if (!grid) return ".";
  std::vector<std::string> pieces;
  for (const EliminateItem* item : grid->GetAllItems()) {
    if (item && detail == BoardDetail::All) {
      pieces.push_back(engine::Format("{0}:{1}", ItemTypeName(item->GetItemType()), item->LifeIndex() + 1));
    } else if (item && item == grid->GetDerizItem()) {
      pieces.push_back(engine::ToText(item->GetItemType()));
    }
  }
  return pieces.empty() ? "-" : engine::Join(pieces, "+");
}

}  // namespace

std::vector<std::string> BoardText(const EliminatePage& page, BoardDetail detail) {
  Coord last;
  for (const EliminateGrid* grid : page.AllGrids()) {
    last = {std::max(last.h, grid->hIndex), std::max(last.w, grid->wIndex)};
  }
  std::vector<std::string> rows;
  for (int h = last.h; h >= 0; --h) {
    std::vector<std::string> cells;
    for (int w = 0; w <= last.w; ++w) cells.push_back(CellText(page.GetGrids()(h, w), detail));
    rows.push_back(engine::Join(cells, " "));
  }
  return rows;
}

std::vector<std::string> ObjectsText(const PageElements& elements) {
  std::vector<BoardObject*> objects = elements.Objects();
  std::erase_if(objects, [](const BoardObject* object) {
    return object->Item().GetItemType() == EliminateItemType::ConveyerBelt;
  });
  std::ranges::stable_sort(objects, {}, [](const BoardObject* object) {
    return Coord{-object->OwnCell().h, object->OwnCell().w};
  });
  std::vector<std::string> lines;
  for (const BoardObject* object : objects) {
    const EliminateItem& piece = object->Item();
    lines.push_back(engine::Format("{0} {1},{2} {3}", ItemTypeName(piece.GetItemType()), object->OwnCell().h,
                                   object->OwnCell().w, piece.BroadLifeCount()));
  }
  return lines;
}

}  // namespace deriz
