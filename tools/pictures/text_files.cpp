#include "tools/pictures/text_files.h"

#include <unistd.h>

#include <fstream>
#include <sstream>
#include <thread>

namespace pictures {
namespace {

std::vector<std::string> SplitAtTabs(const std::string& line) {
  std::vector<std::string> cells(1);
  for (char c : line) {
    if (c == '\t') {
      cells.emplace_back();
    } else if (c != '\r') {
      cells.back() += c;
    }
  }
  return cells;
}

}  // namespace

SourceError::SourceError(const Location& location, const std::string& what)
    : std::runtime_error(location.file.string() + ":" + std::to_string(location.line) + ": " + what) {}

const std::string& Row::operator[](std::string_view column) const {
  const auto cell = cells.find(column);
  if (cell == cells.end())
    throw SourceError(location, "the table has no column '" + std::string(column) + "', set off by tabs");
  return cell->second;
}

std::vector<Row> ReadTable(const Path& file) {
  std::istringstream text(ReadFile(file));
  std::vector<std::string> columns;
  std::vector<Row> rows;
  Location location{file, 0};
  for (std::string line; std::getline(text, line);) {
    ++location.line;
    if (location.line == 1 && line.starts_with("\uFEFF")) line.erase(0, 3);  // a byte order mark
    if (line.empty() || line.starts_with('#')) continue;
    const std::vector<std::string> cells = SplitAtTabs(line);
    if (columns.empty()) {
      columns = cells;
      continue;
    }
    if (cells.size() != columns.size()) {
      throw SourceError(location,
                        std::to_string(cells.size()) + " cells for " + std::to_string(columns.size()) + " columns");
    }
    Row& row = rows.emplace_back(Row{location, {}});
    for (size_t i = 0; i < cells.size(); ++i) row.cells[columns[i]] = cells[i];
  }
  return rows;
}

std::vector<double> ReadNumbers(std::string_view text, size_t count, const Location& location) {
  std::istringstream words{std::string(text)};
  std::vector<double> numbers;
  for (double number = 0; words >> number;) numbers.push_back(number);
  if (!words.eof() || numbers.size() != count) {
    throw SourceError(location, "'" + std::string(text) + "' should be " +
                                    (count == 1 ? "a number without a unit"
                                                : std::to_string(count) + " numbers with spaces between them"));
  }
  return numbers;
}

std::string NumberText(double number) {
  std::ostringstream text;
  text << number;
  return text.str();
}

std::string ReadFile(const Path& file) {
  std::ifstream in(file, std::ios::binary);
  if (!in) throw std::runtime_error("cannot read " + file.string());
  std::ostringstream bytes;
  bytes << in.rdbuf();
  return bytes.str();
}

Path DraftOf(const Path& file) {
  std::ostringstream name;
  name << file.string() << '.' << getpid() << '-' << std::this_thread::get_id() << ".draft";
  return name.str();
}

void WriteIfChanged(const Path& file, std::string_view bytes) {
  if (exists(file) && file_size(file) == bytes.size() && ReadFile(file) == bytes) return;
  const Path draft = DraftOf(file);
  std::ofstream out(draft, std::ios::binary);
  out << bytes;
  out.close();
  if (!out) throw std::runtime_error("cannot write " + file.string());
  rename(draft, file);
}

}  // namespace pictures
