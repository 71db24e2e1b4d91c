#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace pictures {

using Path = std::filesystem::path;
using Values = std::map<std::string, std::string, std::less<>>;

struct Location {
  Path file;
  int line = 1;
};

// A fault in a file that a person wrote. Its text reads like a compiler's: "file:line: what".
class SourceError : public std::runtime_error {
 public:
  SourceError(const Location& location, const std::string& what);
};

struct Row {
  Location location;
  Values cells;

  const std::string& operator[](std::string_view column) const;
};

// Tab-separated rows under a line of column names. Empty lines and lines that begin with '#' are skipped.
std::vector<Row> ReadTable(const Path& file);

// Numbers between blanks; anything but exactly `count` of them is a fault at `location`.
std::vector<double> ReadNumbers(std::string_view text, size_t count, const Location& location);
std::string NumberText(double number);

std::string ReadFile(const Path& file);

// A name beside `file` that no other thread or process uses. Several builds may share a folder, so a file is always
// written under such a name and then renamed.
Path DraftOf(const Path& file);

// Leaves a file that already has these bytes untouched, so that nothing that depends on it is rebuilt.
void WriteIfChanged(const Path& file, std::string_view bytes);

}  // namespace pictures
