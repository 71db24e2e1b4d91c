#include "deriz/reactions/area_effects.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/dyeing.h"
#include "deriz/reactions/firing.h"
#include "deriz/reactions/grass.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/rules/rule.h"
#include "deriz/words/item_names.h"
#include "deriz/words/move_config.h"

namespace deriz {
namespace {

// A blast also rocks the cells next to what it shakes, a little later and weaker, without hitting them.
class Ripples {
 public:
  explicit Ripples(const Cells& cells) : cells(cells) {}

  void Exclude(Coord at) { propEfectGrids[at] = true; }

  void CountPropInfluencedGrids(Coord at, const ShapeEntry& entry) {
    using enum EliminateDirection;
    const EliminateGrid* source = cells.At(at);
    for (const EliminateDirection side : {Up, Down, Right, Left}) {
      EliminateGrid* neighbour = cells.At(at + Offset(side));
      if (!neighbour || propEfectGrids[neighbour->At()] || (source && source->ExistClapBoard(side))) continue;
      ripples.push_back({neighbour, entry.delay + 0.1f, entry.wave * 0.9f});
    }
  }

  void Play(engine::Vec3 centre) const {
    for (const auto& [cell, delay, wave] : ripples) cell->Wave(centre, wave, delay);
  }

 private:
  struct Ripple {
    EliminateGrid* cell;
    float delay, wave;
  };

  const Cells& cells;
  Grid<bool> propEfectGrids;
  std::vector<Ripple> ripples;
};

// The delays with which a shape covers the page and a rim of one cell around it.
class Cover {
 public:
  Cover(const EffectShape& shape, Coord centre) {
    for (const ShapeEntry& entry : shape) {
      if (const Coord at = centre + entry.offset; Includes(at))
        propCoveredOutRangeDelay[at.h + 1][at.w + 1] = entry.delay;
    }
  }

  std::optional<float> operator[](Coord at) const {
    return Includes(at) ? propCoveredOutRangeDelay[at.h + 1][at.w + 1] : std::nullopt;
  }

 private:
  static bool Includes(Coord at) {
    return at.h >= -1 && at.h <= MAX_GRID_HEIGHT && at.w >= -1 && at.w <= MAX_GRID_WIDTH;
  }

  std::optional<float> propCoveredOutRangeDelay[MAX_GRID_HEIGHT + 2][MAX_GRID_WIDTH + 2];
};

// A cell stays empty for this long after its own hit.
constexpr float kLockAfterHit = 0.02f;

engine::Routine DelaySpreadOneGridGrass(EliminateGrid& oneGrid, float delay) {
  co_await engine::Seconds(delay);
  oneGrid.SpreadGrass();
}

}  // namespace

struct AreaEffects::CellHit {
  EliminateGrid* cell;
  ShapeEntry entry;
  std::vector<engine::Ref<EliminateItem>> items;
};

struct AreaEffects::Blast {
  EliminateItemType propType;
  int reactionIndex;
  bool isGatherPop;
  std::vector<EliminateItemType> destroyed;
};

engine::Routine AreaEffects::SpreadPropEffect(EffectShape shape, Coord centre, EliminateItemType propType,
                                              int reactionIndex, std::optional<engine::Vec3> popsAt) {
  EliminatePage& page = run.Page();
  const engine::Vec3 origin = page.GetGridPosition(centre.h, centre.w);
  const auto blast = std::make_shared<Blast>(propType, reactionIndex, popsAt.has_value());

  Ripples ripples(page.GetGrids());
  ripples.CountPropInfluencedGrids(centre, shape.front());
  std::erase_if(shape, [&](const ShapeEntry& entry) { return !(centre + entry.offset).OnBoard(); });

  std::vector<CellHit> cellHits;
  float holdTime = EliminateMoveConfig::propReactLockGridFall;
  for (const ShapeEntry& entry : shape) {
    const Coord at = centre + entry.offset;
    CellHit& hit = cellHits.emplace_back(page.GetGrids()[at], entry);
    if (!hit.cell) continue;
    ripples.Exclude(at);
    Examine(hit, *blast, origin);
    if (std::ranges::any_of(hit.items, [](const auto& item) { return item && item->EnableSpreadInfluence(); })) {
      ripples.CountPropInfluencedGrids(at, entry);
    }
    if (!hit.items.empty()) holdTime = std::max(holdTime, entry.delay);
  }

  std::vector<engine::Handle> pending;
  for (CellHit& hit : cellHits) {
    const Coord at = centre + hit.entry.offset;
    if (hit.cell) hit.cell->FallLockCountDown(holdTime);
    if (!hit.items.empty()) pending.push_back(react.Start(DelayPropOneGridEffect(std::move(hit), blast)));
    page.OnGridDestroy(at.h, at.w);
  }
  ripples.Play(origin);

  for (const engine::Handle& hit : pending) co_await hit;
  if (popsAt) PropDestroyItemPop(std::move(blast->destroyed), *popsAt);
}

// Notes what the hit will reach, and sets off all else that the blast does to the cell.
void AreaEffects::Examine(CellHit& hit, const Blast& blast, engine::Vec3 origin) {
  EliminateGrid& cell = *hit.cell;
  const ShapeEntry& entry = hit.entry;
  if (entry.grass && cell.CanSpreadGrass()) react.Start(DelaySpreadOneGridGrass(cell, entry.delay));
  if (entry.offset != Coord{}) cell.Wave(origin, entry.wave, entry.delay);
  for (EliminateItem* item : cell.TryPropDestroy(blast.propType)) hit.items.emplace_back(item);
  if (EliminateItem* bag = Dyeing::PlainBag(cell); bag && !bag->IsItemLocked()) {
    react.Start(react.dye.ReactionDyeItem(bag, entry.delay, blast.reactionIndex));
  }
}

engine::Routine AreaEffects::DelayPropOneGridEffect(CellHit hit, std::shared_ptr<Blast> blast) {
  hit.cell->FallLockCountDown(hit.entry.delay + kLockAfterHit);
  const Busy::Token reacting = react.isReactionForDynamicStrategy.Hold();
  co_await engine::Seconds(hit.entry.delay);

  FlyList flyList;
  std::vector<EliminateReactInfo> chain;
  for (const auto& item : hit.items) {
    if (IsGone(item.Get()) || item->IsItemLocked() || item->ContainReactionIndex(blast->reactionIndex)) continue;
    if (IsSpecialType(item->GetItemType()) && item->IsFalling()) {
      react.Start(react.firing.FireOnLanding(item));
    } else if (auto alone = run.rules.Combine(item.Get(), nullptr); alone.reactType != EliminateReactType::none) {
      chain.push_back(std::move(alone));
    } else {
      HitItem(*item, *blast, flyList);
    }
  }
  react.flights.TargetFlyReaction(flyList);
  if (!chain.empty() && hit.entry.grass) SpreadGrassIfOpen(*hit.cell);
  react.firing.PropReactions(chain);
}

void AreaEffects::HitItem(EliminateItem& item, Blast& blast, FlyList& flyList) {
  if (blast.isGatherPop) item.SetPop(true);
  if (react.hits.PropDestroyItem(item, blast.propType, flyList, blast.reactionIndex)) {
    blast.destroyed.push_back(item.GetItemType());
  } else if (blast.isGatherPop) {
    item.SetPop(false);
  }
}

void AreaEffects::PropDestroyItemPop(std::vector<EliminateItemType> destroyed, engine::Vec3 position) {
  while (!destroyed.empty()) {
    const EliminateItemType type = destroyed.front();
    run.effects.ShowCountPop(type, static_cast<int>(std::erase(destroyed, type)), position.XY());
  }
}

void AreaEffects::DestroyCoveredClapBoards(const EffectShape& shape, Coord centre) {
  const Cover cover(shape, centre);
  const std::function<bool(Coord)> covers = [&](Coord at) { return cover[at].has_value(); };

  // Two cells share a wall, so all cells are checked before the first wall falls.
  std::vector<engine::Routine> falls;
  for (EliminateGrid* cell : run.Page().AllGrids()) {
    const std::optional<float> delay = cover[cell->At()];
    if (!delay) continue;
    const EliminateGrid::Edges walls = cell->CoveredClapBoard(covers);
    if (!walls.empty()) falls.push_back(DelayDestroyClapboard(*cell, walls, *delay));
  }
  for (engine::Routine& fall : falls) react.Start(std::move(fall));
}

engine::Routine AreaEffects::DelayDestroyClapboard(EliminateGrid& grid, EliminateGrid::Edges walls, float delay) {
  co_await engine::Seconds(delay);
  grid.RemoveClapBoard(walls, [this](engine::Vec3 position, float) { OnOneClapboardDestroyed(position); });
}

void AreaEffects::RemoveAllClapBoards(EliminateGrid& grid) {
  grid.RemoveClapBoard([this](engine::Vec3 position, float) { OnOneClapboardDestroyed(position); });
}

void AreaEffects::OnOneClapboardDestroyed(engine::Vec3 position) {
  run.effects.ShowBaseParticle(EliminateConstant::GetParticleName(EliminateItemType::ClapBoard, /*isDying=*/true, 0),
                               position);
}

}  // namespace deriz
