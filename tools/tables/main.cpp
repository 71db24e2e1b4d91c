// bake_tables ASSETS CONTENT: writes the sheets that list the drawn levels, and those with the dates of events.
#include <iostream>

#include "engine/system/files.h"
#include "tools/tables/event_dates.h"
#include "tools/tables/level_sheets.h"

namespace {

void WriteDated(const std::string& name, const std::string& event, tools::Window (*windowOf)(std::chrono::sys_days),
                char** arguments) {
  const auto today = std::chrono::floor<std::chrono::days>(std::chrono::system_clock::now());
  const std::string file = "/tables/" + name + ".tsv", sheet = engine::ReadFile(arguments[1] + file).value();
  engine::WriteFile(arguments[2] + file, tools::WithDates(sheet, event, windowOf(today), today));
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::cerr << "usage: bake_tables ASSETS CONTENT\n";
    return 2;
  }
  const std::string tables = std::string(arguments[2]) + "/tables/";
  engine::WriteFile(tables + "Level_Sheet1.tsv", tools::LevelSheet(tools::CountLevels(arguments[1])));
  engine::WriteFile(tables + "CompetitionLevel_Sheet1.tsv",
                    tools::CompetitionLevelSheet(tools::CountTrophyLevels(arguments[1])));

  WriteDated("Common_Sheet1", "Competition", tools::TrophyCup, arguments);
  WriteDated("SpecialGiftBag_Sheet1", "ChristmasGiftPackage", tools::HolidayPack, arguments);
}
