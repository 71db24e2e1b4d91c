#include "data/excel_mgr.h"

#include "app/content_types.h"
#include "data/level_info.h"
#include "data/sheets/common.h"
#include "data/sheets/levels.h"
#include "data/sheets/offers.h"
#include "data/table_rules.h"
#include "data/weighted_draw.h"
#include "engine/core/record.h"
#include "frame/hooks.h"
#include "tests/support/test_scene.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Sheets : public testing::Test, public tests::TestScene {
 protected:
  Hooks hooks;
  ExcelMgr tables{scene, hooks, SheetCatalogue()};
};

TEST_F(Sheets, RowsAreTypedAndKeepTheirOrder) {
  tables.ParseOneDataCollection("InternalPurchaseLayering_Sheet1",
                                "id\tRFM\tConsume\tSpecialGiftPackage\r\n9\thigh\ta>1,b<2\t3,4\r\n\n2\n");
  using Row = InternalPurchaseLayering::Sheet1;
  ASSERT_EQ(tables.GetCount<Row>(), 2);
  EXPECT_EQ(tables.GetList<Row>()[0].RFM, "high");
  EXPECT_THAT(tables.Get<Row>(9)->Consume, ElementsAre("a>1", "b<2"));
  EXPECT_THAT(tables.Get<Row>(9)->SpecialGiftPackage, ElementsAre(3, 4));
  EXPECT_TRUE(tables.Get<Row>(2)->Consume.empty());
  EXPECT_EQ(tables.GetIntDic<Row>().begin()->first, 9);

  EXPECT_EQ(tables.Get<Row>(3), nullptr);
  EXPECT_EQ(tables.Get<Row>("9"), nullptr);
  EXPECT_TRUE(tables.GetStrDic<Row>().empty());
}

TEST_F(Sheets, AWrongSheetIsAbsentAndTheOthersLoad) {
  const struct {
    const char *text, *complaint;
  } cases[] = {
      {"id\tConsume\nBomb\t1\nBomb\t2\n", "line 3: the key Bomb is taken"},
      {"id\tConsume\nBomb\tmany\n", "line 2: Consume: a number is needed, not \"many\""},
      {"id\tConsume\nBomb\t1\t2\n", "line 2: more cells"},
      {"id\tConsume\nBomb 1\n", "line 2: no tab"},
      {"id\tConsume\nBomb\t\"1\"\n", "line 2: Consume: a spreadsheet"},
      {"id\tConsum\n", "\"Consum\""},
      {"", "line 1"},
  };
  for (const auto& [text, complaint] : cases) {
    errors.clear();
    WriteAsset("tables/Common_Sheet1.tsv", text);
    tables.LoadData();
    EXPECT_THAT(errors, ElementsAre(AllOf(HasSubstr("Common_Sheet1.tsv"), HasSubstr(complaint))));
    EXPECT_EQ(tables.GetCount<Common::Sheet1>(), -1);
    EXPECT_EQ(tables.Tunable("Bomb").Consume, 0);
    EXPECT_EQ(tables.GetCount<LevelUpdate::Sheet1>(), 0);
    EXPECT_EQ(tables.GetCount<Resurrection::Sheet1>(), 7);
  }
}

TEST_F(Sheets, DownloadedLevelsChangeKindsAndJoinAtTheEnd) {
  tables.ParseOneDataCollection("Level_Sheet1", "id\tType\treduceStep\n1\t1\t0\n2\t5\t-2\n");
  hooks.isDownloadPlayable = [](int) { return true; };
  hooks.downloadedLevels = [] { return std::vector<LevelInfo>{{1, 5}, {4, 5}, {2, 3}, {3, 1}}; };
  tables.PreloadResources();
  tables.PreloadResources();
  std::vector<std::string> rows;
  for (const auto& row : tables.GetList<Level::Sheet1>()) {
    rows.push_back(engine::Format("{0}:{1}:{2}", row.id, row.Type, row.reduceStep));
  }
  EXPECT_THAT(rows, ElementsAre("1:1:0", "2:3:-2", "3:1:0", "4:5:0"));
  EXPECT_EQ(tables.Get<Level::Sheet1>(3)->Type, 1);
}

TEST(TableRules, ConditionsCompareWithTheirNumber) {
  const struct {
    const char* condition;
    double measure;
    bool holds;
  } cases[] = {
      {"<=10", 10, true},
      {"<=10", 9, true},
      {"<=10", 11, false},
      {"<10", 10, false},
      {"10", 10, false},
      {">/=-2", -2, true},
      {"LastPayment>30", 31, true},
      {"LastPayment>30", 30, false},
      {"Amount>=4.5", 4.49, false},
  };
  for (const auto& [condition, measure, holds] : cases) {
    EXPECT_EQ(ConditionHolds(condition, measure), holds) << condition << " of " << measure;
  }
  EXPECT_THROW(ConditionHolds("LastPayment>", 1), std::invalid_argument);
}

TEST(WeightedDraw, FavoursTheFirstRowByOne) {
  const std::vector<int> weights{1, 1, 2};
  engine::Random random(1);
  std::array<int, 3> drawn{};
  for (int i = 0; i < 4000; ++i) ++drawn[WeightedDraw(weights, std::identity(), random) - weights.data()];
  EXPECT_NEAR(drawn[0], 2000, 120);
  EXPECT_NEAR(drawn[2], 1000, 120);
  EXPECT_EQ(WeightedDraw(std::vector<int>(), std::identity(), random), nullptr);
}

}  // namespace
}  // namespace game
