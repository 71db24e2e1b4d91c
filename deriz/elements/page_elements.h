#pragma once

#include <vector>

#include "deriz/board/pages/page_element.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/jigsaw.h"
#include "deriz/elements/page_overlays.h"

namespace deriz {

struct EliminatePageData;
struct ObjectPlan;

// The objects of one page, and what they have to settle among themselves.
class PageElements : public PageElement {
 public:
  PageElements(LevelRun& run, EliminatePage& page) : overlays(page), run(run), page(page) {}

  void Build(const EliminatePageData& pageData);
  // Makes a new piece the object that covers these cells. Only a jigsaw may lack its own cell.
  void SetUpObject(EliminateItem& item, EliminateGrid* ownCell, const EliminateItemData& record, CellSpan cells);

  // The objects that are not dying, in the order in which they came.
  template <class T = BoardObject>
  std::vector<T*> Objects() const {
    std::vector<T*> found;
    for (const engine::Ref<EliminateItem>& item : objects) {
      auto* object = item && !item->IsDying() ? dynamic_cast<T*>(item->Element()) : nullptr;
      if (object) found.push_back(object);
    }
    return found;
  }

  // Moves every belt and milk conveyer on by a cell.
  void Convey();
  // The battery flies to the first of the lightnings that still wants one.
  void BatteryChargeLightning(const EliminateItem& battery);

  bool IsSomethingFlying() override;

  PageOverlays overlays;
  EliminateJigsaw jigsaw;

 private:
  void Build(const ObjectPlan& plan);
  void FinishPieces(const EliminatePageData& pageData);

  LevelRun& run;
  EliminatePage& page;
  std::vector<engine::Ref<EliminateItem>> objects;
};

// Puts the objects and elements on a page whose cells have their plain pieces. Call it for the pages in their order.
void AddPageElements(LevelRun& run, EliminatePage& page, const EliminatePageData& pageData);

}  // namespace deriz
