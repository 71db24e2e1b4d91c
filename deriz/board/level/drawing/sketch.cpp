#include "deriz/board/level/drawing/sketch.h"

#include <algorithm>

#include "deriz/words/piece_definition.h"

namespace deriz::drawing {
namespace {

// "2" or "2-5", also "5-2".
std::vector<int> Span(const Word& word, int size) {
  const auto [from, to] = word.Cut('-');
  const int first = from.Number(0, size - 1);
  const int last = word.Has('-') ? to.Number(0, size - 1) : first;
  std::vector<int> numbers = {first};
  while (numbers.back() != last) numbers.push_back(numbers.back() + (last > first ? 1 : -1));
  return numbers;
}

// "?", "3", "Bomb" or "Cookie1:4".
EliminateItemData ItemOf(const Word& word, Coord at) {
  const auto [name, lives] = word.Cut(':');
  EliminateItemData item = ItemAt(name.text == "?" ? EliminateItemType::Random : name.Type(), at);
  item.isRandomItem = item.itemType == EliminateItemType::Random;
  if (word.Has(':')) item.lifeCount = lives.Number(1, kMaxLives);
  return item;
}

bool ShareALayer(const EliminateItemData& a, const EliminateItemData& b) {
  const PieceDefinition* first = FindDefinition(a.isRandomItem ? EliminateItemType::Deriz1 : a.itemType);
  const PieceDefinition* second = FindDefinition(b.isRandomItem ? EliminateItemType::Deriz1 : b.itemType);
  return first && second && first->layer == second->layer;
}

EliminateGridData CellOf(Word word, Coord at) {
  EliminateGridData cell;
  cell.hIndex = at.h;
  cell.wIndex = at.w;
  for (bool more = true; more;) {
    more = word.Has('+');
    const auto [layer, rest] = word.Cut('+');
    word = rest;
    if (layer.text == "-") continue;
    const EliminateItemData item = ItemOf(layer, at);
    for (const EliminateItemData& other : cell.items) {
      if (ShareALayer(item, other)) layer.Fail("the cell has an item in this layer already");
    }
    cell.items.push_back(item);
  }
  return cell;
}

}  // namespace

Sketch::Sketch(const std::vector<std::vector<Word>>& rows)
    : width(static_cast<int>(rows.front().size())), height(static_cast<int>(rows.size())) {
  if (height > MAX_GRID_HEIGHT) rows[MAX_GRID_HEIGHT].front().Fail("a page has at most 12 rows");
  if (width > MAX_GRID_WIDTH) rows.front()[MAX_GRID_WIDTH].Fail("a page has at most 9 columns");
  for (int h = height; const std::vector<Word>& row : rows) {
    --h;
    if (std::ssize(row) != width) row.back().Fail("the first row has " + std::to_string(width) + " cells");
    for (int w = 0; w < width; ++w) {
      if (row[w].text != ".") cells(h, w) = CellOf(row[w], {h, w});
    }
  }
  std::ranges::copy_if(kAllCoords, std::back_inserter(all), [this](Coord at) { return Has(at); });
}

Coord Sketch::TakeCell(Words& words) const {
  const Word word = words.Take();
  const Coord at = CoordOf(word);
  if (!Has(at)) word.Fail("there is no cell here");
  return at;
}

std::vector<Coord> Sketch::TakeCells(Words& words, Column column) const {
  if (!words.NextNamesCells()) words.Peek().Fail("a cell, such as 3,5, is expected");
  std::vector<Coord> taken;
  while (words.NextNamesCells()) {
    const Word word = words.Take();
    const std::vector<Coord> named = CellsOf(word, column);
    if (named.empty()) word.Fail("there is no cell here");
    taken.insert(taken.end(), named.begin(), named.end());
  }
  return taken;
}

std::vector<Coord> Sketch::CellsOf(const Word& word, Column column) const {
  std::vector<Coord> named;
  if (word.Has(',')) {
    const auto [rows, columns] = word.Cut(',');
    for (int h : Span(rows, MAX_GRID_HEIGHT)) {
      for (int w : Span(columns, MAX_GRID_WIDTH)) {
        if (Has({h, w})) named.push_back({h, w});
      }
    }
    return named;
  }
  for (int w : Span(word.text == "all" ? Word{"0-8"} : word, MAX_GRID_WIDTH)) {
    std::vector<Coord> stack;
    std::ranges::copy_if(all, std::back_inserter(stack), [w](Coord at) { return at.w == w; });
    if (stack.empty()) continue;
    if (column != Column::Whole) stack = {column == Column::Top ? stack.back() : stack.front()};
    named.insert(named.end(), stack.begin(), stack.end());
  }
  return named;
}

Coord CoordOf(const Word& word) {
  if (!word.Has(',')) word.Fail("a cell, such as 3,5, is expected");
  const auto [row, column] = word.Cut(',');
  return {row.Number(0, MAX_GRID_HEIGHT - 1), column.Number(0, MAX_GRID_WIDTH - 1)};
}

EliminateItemData ItemAt(EliminateItemType type, Coord at) {
  EliminateItemData item;
  item.itemType = type;
  item.gridH = at.h;
  item.gridW = at.w;
  return item;
}

void AppendCoords(const std::vector<Coord>& coords, std::vector<int>& rows, std::vector<int>& columns) {
  for (Coord at : coords) {
    rows.push_back(at.h);
    columns.push_back(at.w);
  }
}

}  // namespace deriz::drawing
