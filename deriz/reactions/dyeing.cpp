#include "deriz/reactions/dyeing.h"

#include "deriz/board/pages/page.h"
#include "deriz/manager/level_run.h"
#include "deriz/reactions/hits.h"
#include "deriz/reactions/react.h"
#include "deriz/reactions/target_flights.h"
#include "deriz/words/weighted_draw.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr std::array<int, kColourCount> kDefaultRates = {1, 1, 1, 1, 1, 0};

EliminateItemType ColourAt(int position) { return static_cast<EliminateItemType>(ToInt(Deriz1) + position); }

const EliminateSpwanData* FirstSpawner(const EliminateLevelData& level) {
  if (level.pages.empty()) return nullptr;
  for (const EliminateGridData& cell : level.pages.front().grids) {
    for (const EliminateSpwanData& spawner : cell.spawners) {
      if (!spawner.itemTypes.empty()) return &spawner;
    }
  }
  return nullptr;
}

std::array<int, kColourCount> ColourRates(const EliminateSpwanData& spawner) {
  std::array<int, kColourCount> rates{};
  for (size_t i = 0; i < spawner.itemTypes.size(); ++i) {
    if (IsDerizItemType(spawner.itemTypes[i])) rates[ToInt(spawner.itemTypes[i]) - ToInt(Deriz1)] = spawner.rates[i];
  }
  return rates;
}

// The level's own colour weights, or else those of its first spawner.
std::array<int, kColourCount> DyeRates(const EliminateLevelData& level) {
  const EliminateSpwanData* spawner = FirstSpawner(level);
  return level.useDyeRate ? level.dyeRates : spawner ? ColourRates(*spawner) : kDefaultRates;
}

}  // namespace

Dyeing::Dyeing(LevelRun& run, EliminateReact& react) : ReactionPart(run, react), dyeRates(DyeRates(run.data)) {}

EliminateItemType Dyeing::DrawColour() { return ColourAt(DrawWeighted(dyeRates, run.random).value_or(0)); }

EliminateItemType Dyeing::DrawColourOtherThan(EliminateItemType colour) {
  std::optional<int> drawn = DrawWeighted(dyeRates, run.random);
  if (!drawn) return None;
  if (ColourAt(*drawn) == colour) {
    do drawn = (*drawn + 1) % kColourCount;
    while (dyeRates[*drawn] < 1);
  }
  return ColourAt(*drawn);
}

void Dyeing::GridDye(EliminateItem& piece) {
  run.PlaySound(Cherry, piece.LifeIndex(), piece.Position());
  const bool isTarget = run.IsTarget(Cherry);
  if (piece.NormalDestroy(isTarget, react.ReactionCount(), /*destroyDirectly=*/true, All, Hits::kDestroyDelay) &&
      isTarget) {
    react.flights.TargetFlyReaction(std::array{FlyInfo::Of(piece, Cherry)});
  }
}

void Dyeing::CheckGridDye(EliminateGrid& grid) {
  if (EliminateItem* piece = grid.DyeItem()) GridDye(*piece);
}

void Dyeing::CheckGridDyeAtFirst() {
  for (EliminateGrid* cell : run.Page().AllGrids()) CheckGridDye(*cell);
}

EliminateItem* Dyeing::PlainBag(const EliminateGrid& grid) {
  EliminateItem* piece = grid.GetDerizItem();
  const bool isBag = piece && (piece->GetItemType() == DyeBag || piece->GetItemType() == DyeOnlyBag);
  return isBag && !grid.GetTopCoverItem() ? piece : nullptr;
}

void Dyeing::ReactionDyeItem(EliminateItem& bag, int reactionIndex) {
  FlyList flyList;
  react.hits.NormalDestroyItem(bag, DrawColour(), flyList, reactionIndex, Hits::kDestroyDelay);
  react.flights.TargetFlyReaction(flyList);
  react.somethingFlying.Pulse();  // the new colour may complete a line on a board at rest
}

engine::Routine Dyeing::ReactionDyeItem(engine::Ref<EliminateItem> bag, float delay, int reactionIndex) {
  bag->LockItem();
  co_await engine::Seconds(delay);
  if (!bag) co_return;
  bag->UnLockItem();
  ReactionDyeItem(*bag, reactionIndex);
}

}  // namespace deriz
