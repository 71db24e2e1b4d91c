#include "deriz/board/level/drawing/drawn_page.h"

#include <algorithm>

#include "deriz/board/level/drawing/page_lines.h"
#include "deriz/board/level/letter_code.h"

namespace deriz::drawing {

DrawnPage::DrawnPage(const Word& start, EliminateRandomItemData colours) : start(start) {
  page.randomItem = std::move(colours);
}

void DrawnPage::TakeHeading(Words& words) {
  page.moveDirection = words.TakeDirectionIfAny().value_or(EliminateDirection::Up);
  page.connectToPrePage = words.Take("connected");
}

void DrawnPage::TakeRow(Words& words) {
  if (sketch) words.Peek().Fail("the rows of a page come before its other lines; a new page begins with \"page\"");
  std::vector<Word>& row = rows.emplace_back();
  while (!words.AtEnd()) row.push_back(words.Take());
}

bool DrawnPage::TakeLine(Words& words) {
  static constexpr std::pair<std::string_view, void (DrawnPage::*)(Words&)> kLines[] = {
      {"colours", &DrawnPage::Colours}, {"until", &DrawnPage::Until},     {"notap", &DrawnPage::NoTap},
      {"slide", &DrawnPage::Slide},     {"fall", &DrawnPage::Fall},       {"wind", &DrawnPage::Wind},
      {"spawn", &DrawnPage::Spawn},     {"spawner", &DrawnPage::Spawner}, {"wall", &DrawnPage::Wall},
      {"portal", &DrawnPage::Portal},   {"exit", &DrawnPage::Exit},       {"dye", &DrawnPage::Dye},
      {"weight", &DrawnPage::Weight},   {"item", &DrawnPage::Item},       {"tutorial", &DrawnPage::Tutorial}};
  for (const auto& [keyword, take] : kLines) {
    if (!words.Take(keyword)) continue;
    (this->*take)(words);
    return true;
  }
  return false;
}

Sketch& DrawnPage::Cells() {
  if (rows.empty()) start.Fail("the rows of the page must come first");
  if (!sketch) sketch.emplace(rows);
  return *sketch;
}

void DrawnPage::Colours(Words& words) { page.randomItem = TakeColours(words); }
void DrawnPage::Until(Words& words) { page.targets = TakeGoals(words); }
void DrawnPage::NoTap(Words& words) { page.forbidSingleTapStep = words.Take().Number(0, kMaxNumber); }
void DrawnPage::Slide(Words& words) { slide = words.TakeYesOrNo(); }
void DrawnPage::Tutorial(Words& words) { page.tutoralData.waves.push_back(TakeTutorialStep(words, Cells())); }

void DrawnPage::Fall(Words& words) {
  const EliminateDirection direction = words.Take().Direction();
  for (Coord at : words.NextNamesCells() ? Cells().TakeCells(words) : Cells().All()) Cells()[at].direction = direction;
}

void DrawnPage::Wind(Words& words) {
  page.wind.existWind = true;
  page.wind.timeInterval = words.Take().Seconds();
  const EliminateDirection direction = words.Take().Direction();
  for (Coord at : words.NextNamesCells() ? Cells().TakeCells(words) : Cells().All()) wind[at] = direction;
  if (words.Take("harmless")) page.wind.isJustShow = true;
}

void DrawnPage::Spawn(Words& words) {
  if (!spawnCells) spawnCells.emplace();
  if (words.Take("none")) return;
  for (Coord at : Cells().TakeCells(words, Sketch::Column::Top)) spawnCells->push_back(at);
}

void DrawnPage::Spawner(Words& words) {
  std::vector<Coord> cells;
  if (!words.Take("all")) cells = Cells().TakeCells(words, Sketch::Column::Top);
  spawnerLines.push_back({cells, words});
  TakeSpawner(words, page.randomItem);
}

void DrawnPage::Wall(Words& words) {
  const EliminateDirection edge = words.Take().Direction();
  for (Coord at : Cells().TakeCells(words)) {
    const Coord far = at + Offset(edge);
    Cells()[at].clapBoards[ToInt(edge)] = {edge, at.h, at.w, far.h < 0 ? kLastLetter : far.h,
                                           far.w < 0 ? kLastLetter : far.w};
  }
}

void DrawnPage::Portal(Words& words) {
  const std::vector<Coord> entries = Cells().TakeCells(words, Sketch::Column::Bottom);
  words.Expect("to");
  const Word endsWord = words.Peek();
  const std::vector<Coord> ends = Cells().TakeCells(words, Sketch::Column::Top);
  if (ends.size() != entries.size()) endsWord.Fail("each entry of a portal needs one end");
  const bool visible = !words.Take("hidden");
  for (size_t i = 0; i < entries.size(); ++i) {
    Cells()[entries[i]].portal = {EliminateDirection::Down, EliminateDirection::Down, ends[i].h, ends[i].w, visible};
    portalCells.push_back(entries[i]);
    portalEnds[ends[i]] = true;
  }
}

void DrawnPage::Exit(Words& words) {
  for (Coord at : Cells().TakeCells(words, Sketch::Column::Bottom)) exitCells.push_back(at);
}

void DrawnPage::Dye(Words& words) {
  const EliminateItemType type = words.Take().Type();
  for (Coord at : Cells().TakeCells(words)) Cells()[at].varyType = type;
}

void DrawnPage::Weight(Words& words) {
  const int weight = words.Take().Number(-kMaxNumber, kMaxNumber);
  for (Coord at : Cells().TakeCells(words)) Cells()[at].weight = weight;
}

void DrawnPage::Item(Words& words) {
  const EliminateItemData item = TakeItem(words, Cells());
  (item.itemListeners.empty() ? Cells()[{item.gridH, item.gridW}].items : page.itemControllers).push_back(item);
}

EliminateDirection DrawnPage::Falls(Coord at, bool inWind) const {
  const EliminateDirection own = (*sketch)[at].direction;
  return inWind && !page.wind.isJustShow ? wind[at].value_or(own) : own;
}

// Whether neither a neighbour nor a portal leads into the cell, and the nearest cell before it in its row or column, if
// any, falls another way.
bool DrawnPage::IsSource(Coord at, bool inWind) const {
  const Coord step = Offset(Falls(at, inWind));
  for (Coord before = at - step; before.OnBoard(); before = before - step) {
    if (!sketch->Has(before)) continue;
    if (Falls(before, inWind) == Falls(at, inWind)) return false;
    break;
  }
  const auto feeds = [&](EliminateDirection direction) {
    const Coord from = at - Offset(direction);
    return from != at + step && sketch->Has(from) && Falls(from, inWind) == direction;
  };
  return !portalEnds[at] && std::ranges::none_of(kDirections, feeds);
}

// Leaves out links that would send a piece back and forth: into a cell whose pieces fall the opposite way, and
// diagonally into one whose pieces fall any other way.
void DrawnPage::LinkNextCells(Coord at) {
  EliminateGridData& cell = Cells()[at];
  for (EliminateDirection direction : kDirections) {
    if (direction == cell.direction && cell.portal.direction != EliminateDirection::None) continue;
    const bool inWind = direction != cell.direction;
    const bool isUsed = direction == Falls(at, inWind);
    const Coord ahead = at + Offset(direction);
    const Coord aside = Offset(direction).h != 0 ? Coord{0, 1} : Coord{1, 0};

    size_t count = 0;
    for (Coord next : {ahead, ahead - aside, ahead + aside}) {
      if (!sketch->Has(next) || (next != ahead && !slide)) continue;
      const EliminateDirection there = Falls(next, inWind);
      if (isUsed && (next == ahead ? there == OppositeDirection(direction) : there != direction)) continue;
      cell.nextGridsH[ToInt(direction)].nexts[count] = next.h;
      cell.nextGridsW[ToInt(direction)].nexts[count++] = next.w;
    }
  }
}

void DrawnPage::PutSpawner(Coord at, EliminateSpwanData spawner, EliminateDirection direction) {
  spawner.direction = direction;
  Cells()[at].spawners[ToInt(direction)] = std::move(spawner);
}

void DrawnPage::PlaceSpawners() {
  const EliminateSpwanData plain = PlainSpawner(page.randomItem);
  for (Coord at : spawnCells ? *spawnCells : Cells().All()) {
    for (bool inWind : {false, true}) {
      if (spawnCells || IsSource(at, inWind)) PutSpawner(at, plain, Falls(at, inWind));
    }
  }
  for (SpawnerLine& line : spawnerLines) {
    const EliminateSpwanData spawner = TakeSpawner(line.words, page.randomItem);
    for (Coord at : line.cells) PutSpawner(at, spawner, Cells()[at].direction);
    if (!line.cells.empty()) continue;
    for (Coord at : Cells().All()) {
      for (const EliminateSpwanData& old : Cells()[at].spawners) {
        if (old.direction != EliminateDirection::None) PutSpawner(at, spawner, old.direction);
      }
    }
  }
}

EliminatePageData DrawnPage::Finish() {
  Sketch& cells = Cells();
  page.width = cells.width;
  page.height = cells.height;
  for (Coord at : exitCells) {
    const EliminateDirection edge = cells[at].direction;
    cells[at].exits[ToInt(edge)] = {edge, {EliminateItemType::DoughNut}};
  }
  for (Coord at : portalCells) {
    EliminatePortalData& portal = cells[at].portal;
    portal.direction = cells[at].direction;
    portal.outDirection = cells[{portal.outterGridH, portal.outterGridW}].direction;
  }
  PlaceSpawners();
  if (page.wind.existWind) {
    page.wind.H0.assign(MAX_GRID_HEIGHT, {std::vector(MAX_GRID_WIDTH, EliminateDirection::Down)});
    for (Coord at : cells.All()) page.wind.H0[at.h].W[at.w] = wind[at].value_or(cells[at].direction);
  }
  for (Coord at : cells.All()) {
    LinkNextCells(at);
    page.grids.push_back(cells[at]);
  }
  return std::move(page);
}

}  // namespace deriz::drawing
