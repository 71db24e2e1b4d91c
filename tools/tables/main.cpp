// bake_tables ASSETS CONTENT: writes the sheets that list the drawn levels.
#include <filesystem>
#include <iostream>
#include <set>

#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tools/tables/level_sheets.h"

namespace {

// The map ends before the first number that has no drawing.
int CountLevels(const std::filesystem::path& folder) {
  std::set<int> drawn;
  std::error_code noFolder;
  for (const auto& file : std::filesystem::recursive_directory_iterator(folder, noFolder)) {
    if (file.path().extension() == ".level") drawn.insert(engine::Parse<int>(file.path().stem().string()).value_or(0));
  }
  int levels = 0;
  while (drawn.contains(levels + 1)) ++levels;
  return levels;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "usage: bake_tables ASSETS CONTENT\n";
    return 2;
  }
  const int levels = CountLevels(std::filesystem::path(arguments[1]) / "levels");
  const std::string tables = std::string(arguments[2]) + "/tables/";
  engine::WriteFile(tables + "Level_Sheet1.tsv", tools::LevelSheet(levels));
  engine::WriteFile(tables + "CompetitionLevel_Sheet1.tsv", tools::CompetitionLevelSheet(levels));
}
