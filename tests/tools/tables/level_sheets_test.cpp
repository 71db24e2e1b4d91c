#include "tools/tables/level_sheets.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "engine/core/format.h"

namespace tools {
namespace {

using testing::EndsWith;
using testing::StartsWith;

TEST(LevelSheets, AHundredAndFiftyLevelsAndTheTrophy) {
  const std::string sheet = LevelSheet(150);
  std::map<std::string_view, int> kinds;
  for (const std::string_view row : engine::Split(engine::Trim(sheet), '\n')) ++kinds[engine::Split(row, '\t')[1]];
  EXPECT_EQ(kinds, (decltype(kinds){{"Type", 1}, {"1", 121}, {"2", 14}, {"3", 7}, {"4", 8}, {"5", 1}}));
  EXPECT_THAT(sheet, EndsWith("150\t3\t0\t0\t0\n151\t5\t0\t0\t0\n"));
}

TEST(LevelSheets, TheTrophysLevelsHaveHardOnesButNoCoinLevel) {
  const std::string sheet = CompetitionLevelSheet(20);
  EXPECT_THAT(sheet, StartsWith("id\tType\tlevel\n1\t1\t90001\n"));
  std::string kinds;
  for (const std::string_view row : engine::Split(engine::Trim(sheet), '\n')) kinds += engine::Split(row, '\t')[1];
  EXPECT_EQ(kinds, "Type11112111131111211113");
}

}  // namespace
}  // namespace tools
