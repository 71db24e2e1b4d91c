#include "tests/deriz/elements/yard.h"

#include <algorithm>

#include "deriz/board/level/object_plan.h"
#include "engine/core/format.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr int kRows = 9;
constexpr int kIsland = MAX_GRID_HEIGHT - 1;

Lines Drawing(const std::string& goals, const std::string& tail, const Yard::Words& words, const std::string& head) {
  Lines lines = {"moves 100  goals " + (goals.empty() ? "" : goals + ", ") + "Chicken 99",
                 head,
                 "page",
                 "- - - - . . . . .",
                 ". . . . . . . . .",
                 ". . . . . . . . ."};
  for (int h = kRows - 1; h >= 0; --h) {
    std::string& row = lines.emplace_back();
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) row += (words.contains({h, w}) ? words.at({h, w}) : "-") + " ";
  }
  lines.insert(lines.end(), {"spawn none  slide no", tail});
  return lines;
}

void BeginMatch(Yard& yard, int row, EliminateItemType colour) {
  for (const int w : {0, 1, 3}) yard.Put({row, w}, colour);
  yard.Put({row, 2}, DoughNut);
  const int used = yard.Run().moves.Used();
  yard.Swap({row, 3}, EliminateDirection::Left);
  yard.StepUntil([&] { return yard.Run().moves.Used() > used; });
}

}  // namespace

Yard::Yard(const std::string& goals, const std::string& tail, const Words& words, const std::string& head,
           uint64_t seed)
    : LevelFrom(Drawing(goals, tail, words, head), seed) {}

void Yard::Put(Coord at, EliminateItemType type) { Cell(at).PlaceNew(*Run().Page().GetItemInstance(type)); }

void Yard::Hammer(Coord at) {
  game.ChangePropCount(PropType::Hammer, 9, 0);
  Use(PropType::Hammer, at);
  Settle();
}

void Yard::BeginQuietMove() { BeginMatch(*this, kIsland, Deriz6); }

void Yard::QuietMove() {
  BeginQuietMove();
  Settle();
}

void Yard::MatchOnTheFloor(EliminateItemType colour) {
  BeginMatch(*this, 0, colour);
  Settle();
}

void Yard::Fire(Coord at, EliminateItemType special) {
  Put(at, special);
  Tap(at);
  Settle();
}

void Yard::Hit(Coord at, EliminateItemType type) {
  Run().reactions.hits.DestroyOneGridOneLife(Cell(at), type, Run().reactions.ReactionCount(), false);
}

Lines Yard::Objects() const { return ObjectsText(Run().elements.Current()); }

int Yard::Count(EliminateItemType type) const {
  const EliminateLayer layer = FindDefinition(type)->layer;
  return static_cast<int>(std::ranges::count_if(Run().Page().AllGrids(), [&](const EliminateGrid* cell) {
    return !IsGone(cell->GetItemInLayer(layer)) && cell->GetItemInLayer(layer)->GetItemType() == type;
  }));
}

std::string Block(EliminateItemType type, Coord at) {
  return engine::Format("item {0} at {2},{3} parts {1} {4}-{2},{3}-{5} ", ItemTypeName(type),
                        ItemTypeName(PartTypeOf(type)), at.h, at.w, at.h - 1, at.w + 1);
}

Yard::Words Area(Coord from, Coord to, const std::string& word, Yard::Words others) {
  for (int h = from.h; h <= to.h; ++h) {
    for (int w = from.w; w <= to.w; ++w) others.try_emplace({h, w}, word);
  }
  return others;
}

}  // namespace deriz
