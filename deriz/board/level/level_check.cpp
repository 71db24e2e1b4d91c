#include <algorithm>
#include <cstdlib>

#include "deriz/board/level/level_text.h"
#include "deriz/board/level/object_plan.h"
#include "deriz/words/grid.h"

namespace deriz {
namespace {

using enum EliminateItemType;

constexpr size_t kMaxPages = 64;
constexpr size_t kMaxItemsPerCell = 32;
// Counts and weights are summed as ints; these keep every sum far from overflowing.
constexpr int kMaxCount = 1'000'000;
constexpr int kMaxWeight = 100'000;

std::string Name(Coord at) { return std::to_string(at.h) + "," + std::to_string(at.w); }

void Require(bool holds, const char* fault) {
  if (!holds) throw LevelError(fault);
}

// Runs a check, and puts the name of the place in front of what it finds.
void Within(const auto& place, const auto& check) {
  try {
    check();
  } catch (const LevelError& error) {
    throw LevelError(place() + ": " + error.what());
  }
}

bool IsWithin(int value, int size) { return value >= -size && value <= size; }

void CheckWeights(std::span<const int> weights, size_t typeCount) {
  Require(weights.size() >= typeCount, "a type has no weight");
  Require(std::ranges::all_of(weights, [](int weight) { return IsWithin(weight, kMaxWeight); }),
          "a weight is too large");
}

void CheckTargets(std::span<const EliminateTargetData> targets) {
  for (const EliminateTargetData& target : targets) Require(IsWithin(target.Count, kMaxCount), "a goal is too large");
}

constexpr bool IsPrize(int type) {
  return type == ToInt(Exchange) || type == ToInt(Bomb) || type == ToInt(Vertical) || type == ToInt(Missle);
}

class PageCheck {
 public:
  explicit PageCheck(const EliminatePageData& page) : page(page) {}

  void Run() {
    for (const EliminateGridData& cell : page.grids) {
      const Coord at{cell.hIndex, cell.wIndex};
      if (!at.OnBoard() || cells[at]) throw LevelError("cell " + Name(at) + " is off the board or repeated");
      cells[at] = true;
    }
    for (const EliminateGridData& cell : page.grids) {
      Within([&] { return "cell " + Name({cell.hIndex, cell.wIndex}); }, [&] { CheckCell(cell); });
    }
    for (const EliminateItemData& object : page.itemControllers) {
      Within([&] { return "object at " + Name({object.gridH, object.gridW}); }, [&] { CheckObject(object); });
    }
    for (const TutoralWave& wave : page.tutoralData.waves) {
      CheckTutorialCells(wave.interactGridsH, wave.interactGridsW);
      CheckTutorialCells(wave.showGridsH, wave.showGridsW);
      CheckTutorialCells(wave.missleGridH, wave.missleGridW);
    }
    Require(page.wind.H0.size() <= MAX_GRID_HEIGHT, "the wind has too many rows");
    for (const EliminateWaveWidth& row : page.wind.H0) {
      Require(row.W.size() <= MAX_GRID_WIDTH, "the wind has too many columns");
    }
    CheckWeights(page.randomItem.randomRates, 0);
    CheckTargets(page.targets);
  }

 private:
  void CheckCell(const EliminateGridData& cell) const {
    const Coord at{cell.hIndex, cell.wIndex};
    Require(cell.direction != EliminateDirection::None, "nothing tells which way its pieces fall");
    for (size_t d = 0; d < kDirections.size(); ++d) {
      for (size_t k = 0; k < cell.nextGridsH[d].nexts.size(); ++k) {
        const Coord next{cell.nextGridsH[d].nexts[k], cell.nextGridsW[d].nexts[k]};
        if (next.h == -1 || next.w == -1) continue;
        const bool isNeighbour = std::max(std::abs(next.h - at.h), std::abs(next.w - at.w)) == 1;
        Require(next.OnBoard() && isNeighbour, "a next cell isn't a neighbour");
      }
      CheckSpawner(cell.spawners[d]);
      const EliminateClapBoardData& wall = cell.clapBoards[d];
      Require(wall.direction == EliminateDirection::None || Coord{wall.gridH, wall.gridW}.OnBoard(),
              "a wall is off the board");
    }
    Require(
        cell.portal.direction == EliminateDirection::None || cells.At(cell.portal.outterGridH, cell.portal.outterGridW),
        "a portal leads to no cell");
    Require(cell.items.size() <= kMaxItemsPerCell, "it has too many items");
    for (const EliminateItemData& item : cell.items) CheckItem(item, at);
  }

  static void CheckSpawner(const EliminateSpwanData& spawner) {
    const size_t count = spawner.itemTypes.size();
    CheckWeights(spawner.rates, count);
    // A short list of limits makes the spawner drop the flags as well.
    Require(spawner.sameTimeThresholds.size() < count || spawner.lessThanTargetCounts.size() >= count,
            "a spawned type has no flag");
  }

  void CheckObject(const EliminateItemData& object) const {
    const Coord at{object.gridH, object.gridW};
    if (object.itemType != Jigsaw) {
      Require(cells.At(at), "it stands on no cell");
      Require(!object.itemListeners.empty(), "it has no parts");
    }
    for (const EliminateItemData& part : object.itemListeners) {
      Require(cells.At(part.gridH, part.gridW), "a part stands on no cell");
    }
    CheckItem(object, at);
  }

  void CheckItem(const EliminateItemData& item, Coord at) const {
    if (item.itemType == None) return;
    Require(Coord{item.gridH, item.gridW}.OnBoard(), "an item is off the board");
    Require(item.lifeCount <= kMaxLives, "an item has too many lives");
    Require(std::ranges::all_of(item.slotsTypes, IsItemType), "a prize isn't an item type");
    CheckPath(item.pathH, item.pathW);
    CheckPath(item.pathH1, item.pathW1);
    CheckPath(item.pathH2, item.pathW2);
    CheckPath(item.pathH3, item.pathW3);
    CheckCollectData(item, at);
    if (item.itemType == Slots) {
      Require(!item.slotsTypes.empty() && std::ranges::all_of(item.slotsTypes, IsPrize),
              "a slot machine lacks a prize, or has one that it can't show");
    }
    if (IsCandyStripe(item.itemType)) {
      Require(item.lifeCount > 0, "a candy stripe has no length");
      for (int part = 0; part < item.lifeCount; ++part) {
        at = at + Offset(DirectionOfObject(item.itemType));
        Require(cells.At(at), "a candy stripe leaves the cells");
      }
    }
  }

  // What the three numbers mean depends on the type. Some are only priorities.
  void CheckCollectData(const EliminateItemData& item, Coord at) const {
    const EliminateCollectData& data = item.collectData;
    const EliminateItemType type = item.itemType;
    if (type == Collector || type == ChargeLightning || IsCollectRocket(type)) {
      const int least = type == ChargeLightning ? 0 : 1;
      Require(data.count >= least && data.count <= kMaxLives, "an item collects too few or too many");
    }
    if (type != Collector && type != Jigsaw && type != Fragstone) return;

    const Coord top = type == Jigsaw ? Coord{item.gridH, item.gridW} : at;
    Require(data.height >= 1 && data.height <= top.h + 1 && data.width >= 1 && data.width <= MAX_GRID_WIDTH - top.w,
            "an item reaches off the board");
    for (int h = 0; type != Jigsaw && h < data.height; ++h) {
      for (int w = 0; w < data.width; ++w) Require(cells(top.h - h, top.w + w), "a rock or a collector covers a hole");
    }
  }

  void CheckPath(std::span<const int> rows, std::span<const int> columns) const {
    Require(rows.size() <= GetTotalGridCount() && columns.size() >= rows.size(), "a path is too long");
    for (size_t i = 0; i < rows.size(); ++i) Require(cells.At(rows[i], columns[i]), "a path leaves the cells");
  }

  static void CheckTutorialCells(std::span<const int> rows, std::span<const int> columns) {
    Require(columns.size() >= rows.size(), "a tutorial's place has no column");
    for (size_t i = 0; i < rows.size(); ++i) {
      Require(Coord{rows[i], columns[i]}.OnBoard(), "a tutorial's place is off the board");
    }
  }

  const EliminatePageData& page;
  Grid<bool> cells;
};

void CheckVariant(const EliminateLevelData& level) {
  Require(!level.pages.empty() && level.pages.size() <= kMaxPages, "no page, or too many");
  for (size_t i = 0; i < level.pages.size(); ++i) {
    Within([i] { return "page " + std::to_string(i); }, [&] { CheckPage(level.pages[i]); });
  }
  Require(IsWithin(level.countDown, kMaxCount), "too many moves");
  CheckTargets(level.targets);
  for (const EliminateGenerateData& generate : level.generateDatas) {
    CheckWeights(generate.samePlaceRates, generate.samePlaceTypes.size());
    CheckWeights(generate.mayRates, generate.mayTypes.size());
    Require(generate.mayCount <= kMaxLives, "too many generated pieces");
  }
  CheckWeights(level.dyeRates, 0);
  CheckWeights(level.missleHitWeights, level.missleHitTypes.size());
  CheckWeights(level.missleHitTargetWeights, level.missleHitTypes.size());
  CheckWeights(level.rocketHitWeights, level.rocketHitTypes.size());
  CheckWeights(level.rocketHitTargetWeights, level.rocketHitTypes.size());
}

}  // namespace

void CheckPage(const EliminatePageData& page) { PageCheck(page).Run(); }

void CheckLevel(const EliminateLevelCoverData& cover) {
  Require(!cover.subLevels.empty(), "the level has no variant");
  for (size_t i = 0; i < cover.times.size(); ++i) {
    Require(i < cover.index.size() && cover.index[i] >= 0 && cover.index[i] < std::ssize(cover.subLevels),
            "a play count names a variant that isn't there");
  }
  for (size_t i = 0; i < cover.subLevels.size(); ++i) {
    Within([i] { return "variant " + std::to_string(i); }, [&] { CheckVariant(cover.subLevels[i]); });
  }
}

}  // namespace deriz
