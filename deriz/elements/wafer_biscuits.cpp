#include <algorithm>
#include <cmath>

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/board_object.h"
#include "deriz/elements/element_kinds.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/page_overlays.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;
using Type = EliminateItemType;

constexpr float kDelayPerCell = 0.1f;
constexpr float kLockAfterBlast = 0.3f;

struct Crumbling {
  EliminateGrid* cell;
  engine::Ref<EliminateItem> listener;
  float delay;
};

// The object itself has gone by now, and its parts wait for their turn, locked.
engine::Routine Blast(BoardHost& board, std::vector<Crumbling> waiting, engine::Ref<AreaShow> wafer) {
  for (double elapsed = 0; !waiting.empty(); elapsed += engine::kStepSeconds) {
    const auto isDue = [elapsed](const Crumbling& one) { return engine::Reached(elapsed, one.delay); };
    for (const Crumbling& one : waiting) {
      if (!isDue(one)) continue;
      board.PlaySound(Sound::WaferBiscuitsBomb, one.cell->Position());
      board.ShowBaseParticle(PARTICLE_WAFER_BISCTUIS_BOMB, one.cell->Position());
      if (wafer) wafer->SetCell(one.cell->At(), /*covered=*/false);
      if (one.listener) one.listener->FromControllerDestroy();
    }
    std::erase_if(waiting, isDue);
    co_await engine::NextStep{};
  }
  if (wafer) wafer->object.Destroy();
}

// One wafer with a rosette of cream on each cell. A second hit on any cell shatters all of it, outwards from there.
class WaferBiscuits : public BoardObject {
 public:
  using BoardObject::BoardObject;

  void SetUp(const EliminateItemData& record, CellSpan cells) override {
    BoardObject::SetUp(record, cells);
    wafer = AddToLayer(item.Page(), WAFER_BISCUITS_PART_SHOW, EliminateLayer::Middle).Need<AreaShow>();
    wafer->SetCells(PartCells());
  }

 private:
  void OnPartHit(const PartHit& hit) override {
    LoseLife();
    if (hit.listener.LifeIndex() == 0) DestroyOneWholeWaferBiscuits(*hit.listener.GetContainGrid());
  }

  void DestroyOneWholeWaferBiscuits(const EliminateGrid& hitCell) {
    item.Dying();
    item.Host().FreshTarget(Type::WaferBiscuits, -static_cast<int>(item.GetListeners().size()), /*isPreFresh=*/false);

    std::vector<Crumbling> parts;
    for (const auto& part : item.GetListeners()) {
      if (!part) continue;
      EliminateGrid& cell = *part->GetContainGrid();
      const Coord offset = cell.At() - hitCell.At();
      const float delay = kDelayPerCell * static_cast<float>(std::hypot(offset.h, offset.w));
      cell.FallLockCountDown(delay + kLockAfterBlast);
      part->LockItem();
      part->SetItemController(nullptr);
      parts.push_back({&cell, part, delay});
    }
    item.JustSetItemListeners({});
    item.Page().Run(Blast(item.Host(), std::move(parts), wafer));
    item.DestroyItem(/*shouldDelay=*/false);
  }

  engine::Ref<AreaShow> wafer;
};

}  // namespace

std::unique_ptr<PieceElement> MakeWaferBiscuits(LevelRun& run, EliminateItem& item) {
  return Make<WaferBiscuits>(run, item);
}

}  // namespace deriz
