#include "tools/tables/level_sheets.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/core/format.h"

namespace tools {
namespace {

using game::LevelBtnEnum;

constexpr int kCompetitionStages = 30;

}  // namespace

int CountLevels(const std::string& assets) {
  std::set<int> drawn;
  std::error_code noFolder;
  for (const auto& file : std::filesystem::recursive_directory_iterator(assets + "/levels", noFolder)) {
    if (file.path().extension() == ".level") drawn.insert(engine::Parse<int>(file.path().stem().string()).value_or(0));
  }
  int levels = 0;
  while (drawn.contains(levels + 1)) ++levels;
  return levels;
}

// Every tenth level is a treat or a climb.
LevelBtnEnum KindOf(int level) {
  if (level == 10 || level % 20 == 0) return LevelBtnEnum::GoldLevels;
  if (level % 10 == 0) return LevelBtnEnum::SuperHard;
  if (level % 10 == 5 && level >= 15) return LevelBtnEnum::Hard;
  return LevelBtnEnum::Normal;
}

std::string LevelSheet(int levels) {
  std::string text = "id\tType\treduceStep\tABType\tCDType\n";
  for (int level = 1; level <= levels + 1; ++level) {
    text += engine::Format("{0}\t{1}\t0\t{1}\t{1}\n", level, level > levels ? LevelBtnEnum::Trophy : KindOf(level));
  }
  return text;
}

std::string CompetitionLevelSheet(int levels) {
  std::string text = "id\tType\tlevel\n";
  const int skipped = std::max(levels - kCompetitionStages, 0);
  for (int level = skipped + 1; level <= levels; ++level) {
    text += engine::Format("{0}\t{1}\t{2}\n", level - skipped, KindOf(level), level);
  }
  return text;
}

}  // namespace tools
