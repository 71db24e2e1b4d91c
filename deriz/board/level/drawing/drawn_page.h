#pragma once

#include <optional>
#include <vector>

#include "deriz/board/level/drawing/sketch.h"

namespace deriz::drawing {

// One page of a drawn level: first its rows, then the lines that say more about them, in any order.
class DrawnPage {
 public:
  DrawnPage(const Word& start, EliminateRandomItemData colours);

  // Reads what follows the word "page".
  void TakeHeading(Words& words);
  void TakeRow(Words& words);
  // False if the next word begins no line of a page.
  bool TakeLine(Words& words);

  EliminatePageData Finish();

 private:
  struct SpawnerLine {
    std::vector<Coord> cells;  // none: every spawner
    Words words;               // read at the end, when the page's colours are known
  };

  Sketch& Cells();

  void Colours(Words& words);
  void Until(Words& words);
  void NoTap(Words& words);
  void Slide(Words& words);
  void Fall(Words& words);
  void Wind(Words& words);
  void Spawn(Words& words);
  void Spawner(Words& words);
  void Wall(Words& words);
  void Portal(Words& words);
  void Exit(Words& words);
  void Dye(Words& words);
  void Weight(Words& words);
  void Item(Words& words);
  void Tutorial(Words& words);

  // Which way pieces fall out of a cell, while the wind blows or while it doesn't.
  EliminateDirection Falls(Coord at, bool inWind) const;
  bool IsSource(Coord at, bool inWind) const;
  void LinkNextCells(Coord at);
  void PlaceSpawners();
  void PutSpawner(Coord at, EliminateSpwanData spawner, EliminateDirection direction);

  Word start;
  EliminatePageData page;
  std::vector<std::vector<Word>> rows;
  std::optional<Sketch> sketch;
  bool slide = true;
  Grid<std::optional<EliminateDirection>> wind;
  std::optional<std::vector<Coord>> spawnCells;  // unset: every cell for which `IsSource` is true
  std::vector<SpawnerLine> spawnerLines;
  std::vector<Coord> exitCells;
  std::vector<Coord> portalCells;
  Grid<bool> portalEnds;
};

}  // namespace deriz::drawing
