#include "tools/tables/level_sheets.h"

#include <filesystem>
#include <set>

#include "engine/core/format.h"

namespace tools {
namespace {

using game::LevelBtnEnum;

int CountFrom(int first, const std::string& assets) {
  std::set<int> drawn;
  std::error_code noFolder;
  for (const auto& file : std::filesystem::recursive_directory_iterator(assets + "/levels", noFolder)) {
    if (file.path().extension() == ".level") drawn.insert(engine::Parse<int>(file.path().stem().string()).value_or(0));
  }
  int levels = 0;
  while (drawn.contains(first + levels)) ++levels;
  return levels;
}

}  // namespace

int CountLevels(const std::string& assets) { return CountFrom(1, assets); }

int CountTrophyLevels(const std::string& assets) { return CountFrom(kFirstTrophyLevel, assets); }

std::vector<int> AllLevels(const std::string& assets) {
  std::vector<int> levels;
  for (const int first : {1, kFirstTrophyLevel}) {
    for (int i = 0, count = CountFrom(first, assets); i < count; ++i) levels.push_back(first + i);
  }
  return levels;
}

// Every tenth level is a coin level or super hard. In the trophy cup it is always super hard.
LevelBtnEnum KindOf(int level) {
  if (level < kFirstTrophyLevel && (level == 10 || level % 20 == 0)) return LevelBtnEnum::GoldLevels;
  if (level % 10 == 0) return LevelBtnEnum::SuperHard;
  if (level % 10 == 5 && level >= 15) return LevelBtnEnum::Hard;
  return LevelBtnEnum::Normal;
}

std::string LevelSheet(int levels) {
  std::string text = "id\tType\treduceStep\tABType\tCDType\n";
  for (int level = 1; level <= levels + 1; ++level) {
    text += engine::Format("{0}\t{1}\t0\t0\t0\n", level, level > levels ? LevelBtnEnum::Trophy : KindOf(level));
  }
  return text;
}

std::string CompetitionLevelSheet(int trophyLevels) {
  std::string text = "id\tType\tlevel\n";
  for (int i = 0; i < trophyLevels; ++i) {
    text += engine::Format("{0}\t{1}\t{2}\n", i + 1, KindOf(kFirstTrophyLevel + i), kFirstTrophyLevel + i);
  }
  return text;
}

}  // namespace tools
