// bake_tables ASSETS CONTENT: writes the sheets that list the drawn levels.
#include <iostream>

#include "engine/system/files.h"
#include "tools/tables/level_sheets.h"

int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "usage: bake_tables ASSETS CONTENT\n";
    return 2;
  }
  const std::string tables = std::string(arguments[2]) + "/tables/";
  engine::WriteFile(tables + "Level_Sheet1.tsv", tools::LevelSheet(tools::CountLevels(arguments[1])));
  engine::WriteFile(tables + "CompetitionLevel_Sheet1.tsv",
                    tools::CompetitionLevelSheet(tools::CountTrophyLevels(arguments[1])));
}
