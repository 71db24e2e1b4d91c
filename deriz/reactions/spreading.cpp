#include "deriz/reactions/spreading.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/generation.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/removal.h"
#include "deriz/rules/random_choices.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr double kUnrollPause = 0.05;

// The cells from one offset to another, in the order of a scan.
std::vector<EliminateGrid*> Block(const EliminateGrid& centre, Coord from, Coord to) {
  std::vector<EliminateGrid*> cells;
  for (int h = from.h; h <= to.h; ++h) {
    for (int w = from.w; w <= to.w; ++w) {
      if (EliminateGrid* cell = centre.Neighbour({h, w})) cells.push_back(cell);
    }
  }
  return cells;
}

bool Holds(const EliminateGrid& cell, std::initializer_list<EliminateItemType> types) {
  return std::ranges::any_of(cell.GetAllItems(), [types](const EliminateItem* item) {
    return item && std::ranges::count(types, item->GetItemType()) > 0;
  });
}

// A floor under a piece that stays for the whole level could never be cleared.
bool IsGridItemEnableDestroy(const EliminateGrid& cell) {
  return !Holds(cell, {Generator3, PiggyBank, PopsicleBucket});
}

bool TakesCloud(const EliminateGrid& cell) {
  const EliminateItem* piece = cell.GetDerizItem();
  return !cell.GetTopCoverItem() && !(piece && piece->GetItemController()) && IsGridItemEnableDestroy(cell) &&
         !Holds(cell, {Train, Popcorn, IronBoxCandy});
}

// Walls stop a virus, but not plasticine.
bool Reaches(EliminateItemType type, const EliminateGrid& cell) {
  if (Holds(cell, {type}) || !(type == Virus ? cell.CanVirusSpread() : cell.CanPlasticineSpread())) return false;
  return std::ranges::any_of(kDirections, [&](EliminateDirection side) {
    const EliminateGrid* source = cell.Neighbour(Offset(side));
    return source && Holds(*source, {type}) && !(type == Virus && source->ExistClapBoard(OppositeDirection(side)));
  });
}

}  // namespace

EliminateGrid* Spreading::Spread(EliminateItemType type) {
  EliminatePage& page = run.Page();
  if (page.GetItemCount(type) == 0) return nullptr;
  std::vector<EliminateGrid*> candidates = page.AllGrids();
  std::erase_if(candidates, [type](const EliminateGrid* cell) { return !Reaches(type, *cell); });
  if (candidates.empty()) return nullptr;

  EliminateGrid* cell = Pick(candidates, run.random);
  EliminateItem* eaten = cell->GetDerizItem();
  if (react.removal.ForceDestroyOneItem(eaten)) react.hits.ShowDestroyParticle(*eaten);
  // The piece may have left another in its place, which has then won the cell.
  EliminateItem* blocker = IsGone(cell->GetDerizItem()) ? page.GetItemInstance(type) : nullptr;
  if (!blocker) return nullptr;
  cell->Born(*blocker, /*isPropBorn=*/false, /*shouldLock=*/false);
  run.PlaySound(type == Virus ? EliminateSoundType::VirusSpread : EliminateSoundType::PlasticineSpread,
                cell->Position());
  run.FreshTarget(type, 1, /*isPreFresh=*/false);
  return cell;
}

// The goal rises first, so that it doesn't seem to be met for a moment when the last of its pieces is replaced.
void Spreading::Lay(EliminateItemType type, EliminateGrid& cell, bool playParticle) {
  run.FreshTarget(type, 1, /*isPreFresh=*/false);
  react.generation.GenerateOneItem(type, {&cell}, playParticle);
}

engine::Routine Spreading::GenerateIce(const EliminateGrid& generatorGrid, float delay) {
  co_await engine::Seconds(delay);
  for (EliminateGrid* cell : Block(generatorGrid, {-2, -1}, {1, 2})) {
    if (IsGridItemEnableDestroy(*cell) && !Holds(*cell, {UnderGrass2})) Lay(UnderGrass2, *cell, /*playParticle=*/true);
  }
}

void Spreading::GenerateJam(const EliminateGrid& jarGrid) {
  for (EliminateGrid* cell : Block(jarGrid, {-1, -1}, {1, 1})) {
    if (IsGridItemEnableDestroy(*cell)) Lay(Jam, *cell, /*playParticle=*/true);
  }
}

void Spreading::GenerateCloud(const EliminateGrid& generatorGrid) {
  for (EliminateGrid* cell : Block(generatorGrid, {-1, -1}, {1, 1})) {
    if (TakesCloud(*cell)) Lay(CoverGrass, *cell, /*playParticle=*/false);
  }
}

engine::Routine Spreading::UnpackGrass(std::vector<Coord> packCells, bool isHorizon) {
  const engine::Hold awaited = run.loop.SomeItemWaitToGenerate();
  run.PlaySound(GrassPack, kWholePiece);
  for (int distance = 0;; ++distance) {
    const Coord offset = isHorizon ? Coord{distance, 0} : Coord{0, distance};
    bool onBoard = false;
    for (const Coord at : packCells) {
      for (const Coord reached : {at + offset, at - offset}) {
        onBoard |= reached.OnBoard();
        if (EliminateGrid* cell = run.Page().GetGrids().At(reached)) cell->SpreadGrass();
      }
    }
    if (!onBoard) break;
    co_await engine::Seconds(kUnrollPause);
  }
}

}  // namespace deriz
