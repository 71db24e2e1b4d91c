#include "data/sheet_text.h"

#include <algorithm>
#include <stdexcept>

namespace game {
namespace {

using engine::Format;

std::vector<std::string_view> CellsOf(std::string_view line) {
  if (line.ends_with('\r')) line.remove_suffix(1);
  return engine::Split(line, '\t');
}

}  // namespace

SheetText::SheetText(std::string_view text) : lines(engine::Split(text, '\n')), columns(CellsOf(lines.front())) {}

void SheetText::CheckColumns(const std::vector<std::string_view>& known) const {
  if (columns.front() != known.front()) {
    throw std::runtime_error(
        Format("line 1: the first column has to be the key, {0}, with a tab after it", known.front()));
  }
  for (const std::string_view column : columns) {
    if (std::ranges::count(known, column) != 1 || std::ranges::count(columns, column) != 1) {
      throw std::runtime_error(Format("line 1: the column \"{0}\" is unknown or repeated", column));
    }
  }
}

void SheetText::EachLine(const std::function<void(const Cells&)>& read) const {
  for (size_t line = 1; line < lines.size(); ++line) {
    if (engine::Trim(lines[line]).empty()) continue;
    try {
      const Cells cells = CellsOf(lines[line]);
      if (cells.size() > columns.size()) throw std::runtime_error("more cells than columns");
      if (cells.front().find(' ') != cells.front().npos) throw std::runtime_error("no tab follows the key");
      read(cells);
    } catch (const std::runtime_error& error) {
      throw std::runtime_error(Format("line {0}: {1}", line + 1, error.what()));
    }
  }
}

void SheetText::ReadCell(const Cells& cells, std::string_view column,
                         const std::function<void(const engine::Json&)>& take) const {
  const size_t index = std::ranges::find(columns, column) - columns.begin();
  if (index >= cells.size() || cells[index].empty()) return;
  if (cells[index].starts_with('"')) {
    throw std::runtime_error(Format("{0}: a spreadsheet has put this cell in quotes", column));
  }
  try {
    take(*engine::JsonValue::FromText(cells[index]));
  } catch (const engine::JsonError& error) {
    throw std::runtime_error(Format("{0}: {1}", column, error.what()));
  }
}

}  // namespace game
