#include <set>

#include "data/abcd_tag_services.h"
#include "data/active_users_services.h"
#include "data/all_level_data.h"
#include "data/excel_mgr.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/time/time_mgr.h"
#include "tests/data/started_app.h"

namespace game {
namespace {

using testing::ElementsAre;

class Progress : public tests::StartedApp {
 protected:
  std::string Saved(const char* key = "AllLevelDataNew") { return context.store.GetObjectData<std::string>(key); }
  void StartFrom(const std::string& text) {
    context.store.SaveObjectData("AllLevelDataNew", text);
    levels.Init();
  }
  static LevelDict Passed(int count) {
    LevelDict passed;
    for (int level = 1; level <= count; ++level) passed.Set(level, {.Star = 2, .Type = LevelBtnType::Pass});
    return passed;
  }

  AllLevelData& levels = context.Get<AllLevelData>();
};

TEST_F(Progress, ANewPlayerHasLevelOneWhoseMovesAreAdjustedOnce) {
  EXPECT_EQ(levels.CurrentMaxLevel(), 1);
  EXPECT_EQ(Saved(), "1#0#0#0#1#0#-1#0");
  levels.SetSteps(1, -2);
  levels.SetSteps(1, 5);
  levels.SetSteps(2, 5);
  EXPECT_EQ(Saved(), "1#0#0#-2#1#0#-1#0");
  EXPECT_EQ(levels.GetSteps(1), -2);
  EXPECT_EQ(levels.GetRemainingSteps(1), -1);
  EXPECT_EQ(levels.GetRemainingSteps(2), 0);
}

TEST_F(Progress, TheTextKeepsEveryFieldAndTheOrderOfLevels) {
  const std::string text = "2#0#0#0#1#0#-1#0;1#1200#3#-4#0#5#6#7";
  StartFrom(text);
  EXPECT_EQ(*levels.GetLevelDic(1), (LevelData{.Score = 1200,
                                               .Star = 3,
                                               .EnterNum = 5,
                                               .WinNum = 7,
                                               .Steps = -4,
                                               .Type = LevelBtnType::Pass,
                                               .RemainingSteps = 6}));
  EXPECT_EQ(Dictionary2String(levels.LevelDic()), text);
}

TEST_F(Progress, ADamagedTextIsKeptAndWhatCanBeReadIsTakenOver) {
  const std::string one = "1#900#3#0#0#1#4#1", two = "2#800#2#0#0#1#4#1", three = "3#0#0#0#1#0#-1#0";
  const std::pair<std::string, std::string> cases[] = {
      {one + ";" + two + ";", one + ";" + two},
      {one + ";2#8x0#2#0#0#1#4#1;" + three, one + ";2#0#0#0#0#0#-1#0;" + three},
      {one + ";" + two + ";3#0#0", one + ";" + two},
      {one + ";1#5#0#0#0#0#0#0", one},
      {"rubbish", "1#0#0#0#1#0#-1#0"},
  };
  for (const auto& [damaged, rescued] : cases) {
    StartFrom(damaged);
    EXPECT_EQ(Dictionary2String(levels.LevelDic()), rescued);
    EXPECT_EQ(Saved(), rescued);
    EXPECT_EQ(Saved(AllLevelData::kDamagedKey), damaged);
  }

  context.store.SaveObjectData("PlayerLevel", 5);
  for (const std::string& text : {std::string("rubbish"), one + ";x", std::string()}) {
    StartFrom(text);
    EXPECT_EQ(levels.CurrentMaxLevel(), 5) << "as was last reported";
  }
  context.store.SaveObjectData("PlayerLevel", 0);

  preferences.Set("__local__.AllLevelDataNew", '"' + one + ";" + two + ";3#0");
  levels.Init();
  EXPECT_EQ(Saved(), one + ";" + two);

  preferences.Set("__local__.AllLevelDataNew", one + ";" + two + ";" + three + '"');
  levels.Init();
  EXPECT_EQ(levels.CurrentMaxLevel(), 3);
}

TEST_F(Progress, TheOlderFormWinsOnlyWithMoreLevels) {
  preferences.Set("__local__.AllLevelData", R"({"1":{"Score":9,"Star":2,"Type":0},"2":{"Type":1}})");
  StartFrom("1#0#0#0#1#0#-1#0");
  EXPECT_EQ(Saved(), "1#9#2#0#0#0#-1#0;2#0#0#0#1#0#-1#0");
  StartFrom("1#5#1#0#0#0#-1#0;2#0#0#0#1#0#-1#0");
  EXPECT_EQ(levels.GetLevelDic(1)->Score, 5);
}

TEST_F(Progress, MergedLevelsRefreshTheirButtonsAndLast) {
  std::vector<int> refreshed;
  const auto listening = context.messages.AddMsgListener(ProConst::MESSAGE_MAP_REFRESH_BYTTEN.For(3),
                                                         [&](int level) { refreshed.push_back(level); });
  levels.SetLevel(Passed(5));
  EXPECT_THAT(refreshed, ElementsAre(3));
  levels.RmoveLevel(5);
  levels.ClearAll();
  EXPECT_EQ(levels.CurrentMaxLevel(), 4);

  context.tables.ParseOneDataCollection("Level_Sheet1", "id\tType\n1\t1\n2\t4\n3\t3\n");
  EXPECT_EQ(levels.GetTotalStars(), 4) << "not the coin level 2, nor level 4, which has no row";
}

TEST(TestGroups, AreDrawnOnceAndReportedAfterTenSeconds) {
  std::set<ABCDTagEnum> drawn;
  for (uint64_t seed = 1; seed <= 16; ++seed) {
    tests::TestApp game({.seed = seed});
    game.StartWithoutForms();
    drawn.insert(game.context.Get<ABCDTagServices>().GetTagEnum());
  }
  EXPECT_THAT(drawn, ElementsAre(ABCDTagEnum::A, ABCDTagEnum::B, ABCDTagEnum::C, ABCDTagEnum::D));

  tests::TestApp game;
  game.preferences.Set("__local__.Data_ABCD_Tag", "2");
  std::vector<std::string> reported;
  game.context.hooks.trackUserCategory = [&](const std::string& group) { reported.push_back(group); };
  game.StartWithoutForms();
  game.Wait(9);
  EXPECT_TRUE(reported.empty());
  game.Wait(20);
  EXPECT_THAT(reported, ElementsAre("B"));
}

TEST_F(Progress, VersionsAreComparedAsNumbers) {
  auto& groups = context.Get<ABCDTagServices>();
  EXPECT_EQ(groups.GetNewAndOldUserEnum(), NewAndOldUserEnum::New);
  platform.appVersion = "1.9.0";
  context.store.SaveObjectData("RecordVersion", "1.10.0");
  groups.Init();
  EXPECT_EQ(groups.GetNewAndOldUserEnum(), NewAndOldUserEnum::Old);
}

TEST_F(Progress, ActivityIsJudgedAtTheFirstStartOfADay) {
  auto& activity = context.Get<ActiveUsersServices>();
  const ActiveUsersDate& record = activity.GetActiveUsersDate();
  EXPECT_EQ(record.activeUsersEnum, ActiveUsersEnum::user_activeLevel_4);
  EXPECT_FALSE(activity.Full72Hours());

  const engine::UtcTime now = context.time.GetUtcDateTime();
  ActiveUsersDate earlier = record;
  earlier.enterLevel.assign(30, AddDays(now, -2.9));
  earlier.enterLevel.push_back(AddDays(now, -3));
  earlier.firstTime = AddDays(now, -3);
  levels.SetLevel(0, Passed(270));
  context.store.SaveObjectData("Data_Active_Users", earlier);
  activity.Init();
  EXPECT_EQ(record.ActiveDay, 1);
  EXPECT_EQ(record.activeUsersEnum, ActiveUsersEnum::user_activeLevel_4);

  earlier.ActiveTime = AddDays(now, -1);
  context.store.SaveObjectData("Data_Active_Users", earlier);
  activity.Init();
  EXPECT_EQ(record.ActiveDay, 2);
  EXPECT_FLOAT_EQ(activity.Weight(), 160);
  EXPECT_EQ(record.activeUsersEnum, ActiveUsersEnum::user_activeLevel_2);
  EXPECT_TRUE(activity.Full72Hours());

  activity.Victory();
  EXPECT_EQ(context.store.GetObjectData<ActiveUsersDate>("Data_Active_Users").enterLevel.size(), 31u);
}

}  // namespace
}  // namespace game
