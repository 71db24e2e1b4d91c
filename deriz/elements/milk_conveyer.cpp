#include "deriz/elements/milk_conveyer.h"

#include "deriz/board/board_host.h"
#include "deriz/board/pages/page.h"
#include "deriz/elements/conveyer_belt.h"
#include "deriz/elements/elements.h"
#include "deriz/elements/looks/area_show.h"
#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/elements/looks/cell_window.h"
#include "deriz/elements/looks/conveyer_belt_move.h"
#include "deriz/words/effect_names.h"

namespace deriz {
namespace {

using namespace EliminateConstant;
using Sound = EliminateSoundType;

// A crate's life index.
constexpr int kBox = 2, kBottle = 1;

}  // namespace

void EliminateMilkConveyer::SetUp(const EliminateItemData& record, CellSpan cells) {
  SetItemListeners(PlaceParts(cells));
  pathGrids.assign(cells.begin(), cells.end());
  isEndToEnd = record.isFilthy;
  milkLifeCount = kBox * static_cast<int>(cells.size());
  item.Look().SetSortingOrder(-1);  // under its crates
  BuildBelt(PartCells());
}

void EliminateMilkConveyer::BuildBelt(const std::vector<Coord>& path) {
  // The area and its arrows use the page's cell coordinates.
  engine::Object& belt = Show().Need("belt");
  belt.SetWorld(item.Page().Origin());
  belt.Need<AreaShow>().SetCells(path);
  arrows = &belt.Need<EliminateConveyerBeltMove>("arrows");
  arrows->SetMoveSegments(path, isEndToEnd);

  engine::Object& tables = Show().Need("tables");
  for (const EliminateGrid* cell : pathGrids) AddCellSprite(tables, "objects/milk_table", Towards(*cell));
  if (isEndToEnd) return;
  const auto addCap = [&](const EliminateGrid& end, const EliminateGrid& inner) {
    const engine::Vec2 outwards = Normalized(Towards(end) - Towards(inner));
    const engine::Vec2 position = Towards(end) + outwards * (GRID_SIDE_SIZE * 0.42f);
    AddCellSprite(tables, "objects/milk_cap", position).object.SetAngle(outwards.x == 0 ? 90 : 0);
  };
  addCap(*pathGrids[0], *pathGrids[1]);
  addCap(*pathGrids.back(), *pathGrids[pathGrids.size() - 2]);
}

void EliminateMilkConveyer::OnPartHit(const PartHit& hit) {
  const int state = hit.listener.LifeIndex();
  if (state != kBox && state != kBottle) return;
  const engine::Vec3 crate = hit.listener.Position();
  ShowEffect(state == kBox ? PARTICLE_MILK_CONVEYER_MILK_BOX : PARTICLE_MILK_CONVEYER_MILK_BOTTLE, crate);
  item.Host().PlaySound(state == kBox ? Sound::MilkConveyerBox : Sound::MilkConveyerBottle, crate);
  if (state == kBottle) item.Host().FreshTarget(EliminateItemType::MilkConveyer, -1, /*isPreFresh=*/false);
  if (--milkLifeCount > 0) return;

  for (const EliminateGrid* cell : pathGrids) ShowEffect(PARTICLE_MILK_CONVEYER_PANEL, cell->Position());
  item.Host().PlaySound(Sound::MilkConveyerPanel, crate);
  item.ForceDestroy(kNoReaction, kNoDelay);
}

void EliminateMilkConveyer::MoveConveyer() {
  if (++moveCount == 1) item.Run(Advance());
}

// The crates change cells half way.
engine::Routine EliminateMilkConveyer::Advance() {
  const Busy::Token moving = Work();
  const engine::Hold awaited = DelayOutcome();
  const int64_t steps = engine::StepsFor(elements.settings.milk.moveTime);
  for (; moveCount > 0; --moveCount) {
    Parts crates;
    for (const EliminateGrid* cell : pathGrids) {
      EliminateItem* piece = cell->GetDerizItem();
      crates.emplace_back(piece && piece->GetItemController() == &item ? piece : nullptr);
    }
    // The belt is jammed if a crate has been forced off: a piece may have fallen into its cell.
    if (std::ranges::count(crates, nullptr, &Parts::value_type::Get) > 0) continue;

    for (int64_t step = 1; step <= steps; ++step) {
      co_await engine::NextStep{};
      if (step == (steps + 1) / 2) Shift(crates);
      const float rate = static_cast<float>(step) / static_cast<float>(steps);
      arrows->SetRate(step < steps ? rate : 0);
      for (size_t from = 0; from < crates.size(); ++from) {
        const size_t to = (from + 1) % crates.size();
        if (!crates[from]) continue;
        if (to == 0 && !isEndToEnd) {
          WrapAround(*crates[from], rate);
        } else {
          Ride(*crates[from], pathGrids[from]->Position(), pathGrids[to]->Position(), rate, /*jumps=*/false);
        }
      }
    }
  }
}

// The last crate slides out over the belt's end while it slides in at the beginning. One of the two is a copy, and half
// way they change places.
void EliminateMilkConveyer::WrapAround(EliminateItem& crate, float rate) {
  const engine::Vec3 first = pathGrids[0]->Position(), last = pathGrids.back()->Position();
  if (rate >= 1) {
    crate.SetPosition(first);
    ShowWithinCell(crate.object, std::nullopt);
    if (copy) copy->Destroy();
    return;
  }
  const bool leaves = rate < 0.5f;
  const engine::Vec3 out = (last - pathGrids[pathGrids.size() - 2]->Position()) * rate;
  const engine::Vec3 in = (pathGrids[1]->Position() - first) * (rate - 1);
  crate.SetPosition(leaves ? last + out : first + in);
  ShowWithinCell(crate.object, -(leaves ? out : in).XY());

  if (crate.LifeIndex() < kBottle) return;
  if (!copy) {
    const char* picture = crate.LifeIndex() == kBox ? "objects/milk_crate" : "objects/milk_bottle";
    copy = AddCellSprite(Show().Need("tables"), picture, {}).object;
  }
  copy->SetPosition((leaves ? first + in : last + out) - item.Position());
  ShowWithinCell(*copy, -(leaves ? in : out).XY());
}

void EliminateMilkConveyer::Shift(const Parts& crates) {
  if (std::ranges::count(crates, nullptr, &Parts::value_type::Get) > 0) return;
  for (size_t from = 0; from < crates.size(); ++from) {
    pathGrids[(from + 1) % crates.size()]->ReplaceItem(crates[from].Get(), {.shouldFrush = false});
  }
}

}  // namespace deriz
