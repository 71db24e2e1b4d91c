// The strategy's data: gears, repeat rates, gates, conditions, and how much work the goals are.
#include "deriz/board/cells/spawner.h"
#include "tests/deriz/elements/yard.h"
#include "tests/deriz/strategy/planned_level.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::Contains;
using testing::HasSubstr;
using Data = EliminateDynamicStrategy;

// The repeat rate for the spawner of a column. The last move was in column 0.
float RateOf(LevelFrom& level, int column = 0) {
  return level.Run().manager.strategy.GetDynamicStrategySpawnSameTypeRate(level.Run(),
                                                                          level.Cell({0, column}).GetSpawner());
}

void Use(LevelFrom& level, DynamicStrategy type, const std::string& json) {
  const auto data = engine::FromJson<Data>(json);
  EXPECT_TRUE(level.game.SetDynamicStrategy(type, 0, &data));
}

TEST(RepeatRate, TheFirstSegmentThatSelectsDecides) {
  const std::string lateAndNear = R"({"useStepLeft": true, "stepLeft": 5, "radius": 2, "rate": 0.8},
                                     {"useStepRate": true, "rate": 0.3})";
  const std::string middle = R"({"useStepRate": true, "stepRateStart": 0.6, "stepRateEnd": 0.5, "rate": 0.2})";
  struct Case {
    std::string segments;
    int used, column;
    float rate;
  };
  const Case cases[] = {
      {lateAndNear, 6, 3, -1},
      {lateAndNear, 6, 2, 0.8f},
      {lateAndNear, 4, 3, 0.3f},
      {middle, 3, 0, -1},
      {middle, 4, 0, 0.2f},
      {middle, 5, 0, 0.2f},
      {middle, 6, 0, -1},
      {R"({"rate": 1})", 0, 0, -1},
      {R"({"rate": 1})", 1, 0, -1},
      {R"({"rate": 1})", 2, 0, 1},
      {R"({"rate": 1, "stepGap": -1})", 2, 0, -1},
  };
  for (const auto& [segments, used, column, rate] : cases) {
    LevelFrom level(Lines{"moves 10", "1 1 2 1"});
    Use(level, DynamicStrategy::Easy, R"({"easy": [{"segments": [)" + segments + "]}]}");
    for (int move = 0; move < used; ++move) level.Run().moves.Use();
    EXPECT_EQ(RateOf(level, column), rate) << segments << " after " << used;
  }
}

TEST(RepeatRate, ANarrowMissGoesByTheGoalsAndAlwaysCoversTheLastPiece) {
  const std::string data =
      R"({"almostWin": [{"segments": [{"useStepRate": true, "targetRateStart": 0, "rate": 0.1}]}]})";
  LevelFrom level(Lines{"goals Deriz1 4", "1 1 2 1"}), coins(Lines{"goals Coin 0", "1 1 2 1"});
  Use(level, DynamicStrategy::AlmostWin, data);
  level.Run().FreshTarget(Deriz1, -2, false);
  EXPECT_EQ(RateOf(level), -1);
  level.Run().FreshTarget(Deriz1, -1, false);
  EXPECT_EQ(RateOf(level), 0.1f);
  Use(coins, DynamicStrategy::AlmostWin, data);
  EXPECT_EQ(RateOf(coins), -1);
}

TEST(Gears, AMissingGearIsReplacedByTheLast) {
  LevelFrom level({"1 1 2 1"});
  for (const int gear : {5, -3}) {
    level.game.SetDynamicStrategy(DynamicStrategy::Hard, gear);
    EXPECT_EQ(level.game.GetDynamicStratrgyInfo().gear, 1);
    EXPECT_THAT(level.logged, Contains(HasSubstr(engine::Format("升难档{0} 升难总数2", gear))));
    EXPECT_THAT(level.logged.back(), HasSubstr("升难档被自动调回1"));
    EXPECT_GT(RateOf(level), 0);
  }
  Use(level, DynamicStrategy::Hard, "{}");
  EXPECT_EQ(RateOf(level), -1);
}

TEST(Qualification, EachQualificationCanExcludeASegment) {
  const int numbers[] = {0, 2};
  const Data::Applicant applicant = {
      numbers, 0.5f, DynamicStrategy::Easy, PlayerType::B, 0.7f, PlayerType::G, LevelDifficulty::Hard, 0.9f, 30, 60};
  const std::pair<std::string, bool> cases[] = {
      {R"("number": 2)", true},
      {R"("number": 1)", false},
      {R"("strategyEasyRate": 0.5, "strategyHardRate": 0, "branchBRate": 0.5, "playerTagG": 0.7)", true},
      {R"("strategyEasyRate": 0.4)", false},
      {R"("branchBRate": 0.4)", false},
      {R"("playerTagG": 0.6)", false},
      {R"("levelDifficultyHardRate": 0.8)", false},
      {R"("includeLevelNumbers": [])", false},
      {R"("includeLevelNumbers": [], "includeLevelRates": [[0.5, 0.6]])", true},
      {R"("excludeLevelNumbers": [[1, 2], [30, 30]])", false},
      {R"("excludeLevelRates": [[0.4, 0.5]])", false},
  };
  for (const auto& [gates, qualifies] : cases) {
    Data data = OneSegment("");
    engine::ReadJson(*engine::JsonValue::Parse("{" + gates + "}"), data.props[0].qualification);
    data.ResetPropsQualification(applicant);
    EXPECT_EQ(data.props[0].isQualified, qualifies) << gates;
  }
}

TEST(Qualification, TheSettersQualifyAgainButAStrategyWithoutDataDoesNot) {
  LevelFrom level({"1 1 2 1"});
  const auto plans = [&] {
    level.Run().ChoosePropSegment();
    return level.Run().IsDynamicStrategyEnabled();
  };
  Data data = OneSegment("");
  data.props[0].qualification.strategyRates[1] = data.props[0].qualification.branchRates[1] = -1;
  level.game.SetDynamicStrategy(DynamicStrategy::None, 0, &data);
  EXPECT_TRUE(plans());
  level.game.SetPlayerType(PlayerType::A);
  EXPECT_FALSE(plans());
  level.game.SetPlayerType(PlayerType::B);
  level.game.SetDynamicStrategyPropEnable(false);
  EXPECT_FALSE(plans());
  level.game.SetDynamicStrategyPropEnable(true);
  level.game.SetDynamicStrategy(DynamicStrategy::Hard, 0);
  EXPECT_TRUE(plans());
  level.game.ResetDynamicStrategyPropNumber();
  EXPECT_FALSE(plans());
}

TEST(Conditions, EachConditionCanExcludeAMove) {
  // Three of ten moves have been made. The work left for the two goals was 60+40, then 50+40, 45+44 and 40+40.
  const std::pair<std::string, bool> cases[] = {
      {"", true},
      {R"("targetRates": [[0.19, 0.21]], "targetLeftNumbers": [[0, 1], [80, 80]])", true},
      {R"("targetRates": [[0.79, 0.81]])", false},
      {R"("targetLeftNumbers": [[0, 79]])", false},
      {R"("targetAdvanceStep": 4)", false},
      {R"("targetAdvanceStep": 3, "targetAdvanceNumber": [[24, 24]])", true},
      {R"("targetAdvanceStep": 2, "targetAdvanceRate": [[0.135, 0.145]])", true},
      {R"("targetAdvanceStep": 2, "targetAdvanceRate": [[0, 0.1]])", false},
      {R"("stepRates": [[0.3, 0.3]], "stepLeft": [[7, 7]], "stepGap": 2)", true},
      {R"("stepRates": [[0.7, 0.7]])", false},
      {R"("stepLeft": [[0, 6]])", false},
      {R"("stepGap": 1)", false},
      {R"("bombNotGenerateStep": 1, "missileNotGenerateStep": 2)", true},
      {R"("bombNotGenerateStep": 2)", false},
  };
  LevelFrom level({"1 1 2 1"});
  Planner& planner = level.Run().planner;
  planner.work = {};
  for (const std::vector<int>& snapshot : {std::vector{60, 40}, {50, 40}, {45, 44}, {40, 40}}) {
    planner.work.Add(std::array{Deriz1, Jam}, snapshot);
  }
  EXPECT_THAT(planner.work.Text(), HasSubstr("2 : Deriz1=45 \tJam=44 \t总量=89 \t变化量= 1\n"));
  planner.ResetInfor(nullptr, false);
  planner.ChangePropCount(Bomb, -1);
  planner.ResetInfor(nullptr, false);
  for (const auto& [condition, passes] : cases) {
    Data data = OneSegment("", condition);
    data.props[0].isQualified = true;
    EXPECT_EQ(planner.JudgeCondition(data.props, 3, 10, 7) != nullptr, passes) << condition;
  }
}

TEST(TargetWork, EachKindOfGoalHasItsMeasure) {
  using enum EliminateItemType;
  const auto block = [](EliminateItemType type) { return "\n - - 1 \n - - 2 \n" + Block(type, {1, 0}); };
  const std::pair<std::string, int> cases[] = {
      {"goals Deriz1 7 \n 1 2", 7},
      {"moves 12  goals Coin 0 \n Coin 2", 12},
      {"goals ObstacleOne 2 \n ObstacleThree ObstacleOne", 4},
      {"goals Cookie2 5 \n Cookie1 Cookie2", 1 + 2 + 2 * 3},
      {"goals UnderGrass1 9 \n 1+UnderGrass2 2+UnderGrass1", 3},
      // Its own way, and that of two more from the spawner.
      {"goals DoughNut 3 \n 1 \n DoughNut \n 2 \n exit 0 \n spawner 0 DoughNut:1", 1 + 2 * 2},
      {"goals DoughNut 1 \n DoughNut . 1 \n 2 . 3 \n portal 0 to 2 \n exit 2", 3},
      {"goals DoughNut 1 \n DoughNut . . . 1 \n 2 . . . 3 \n exit 4", 5},
      {"goals GemStone2 3 \n GemStone1 GemStone2", 1 + 2 + 2},
      {"goals Coconut2 4 \n Coconut1 Coconut2", 1 + 2 + 2 * 2},
      {"goals Shell 3 \n Shell 1", 3 + 3 * 2},
      {"goals Acorn 3 \n Acorn 1", 2 + 2 * 2},
      {"goals Cookie2 3 \n CookieBox Cookie1", 3 + 1 + 2 * 2},
      {"goals JamJar 2 \n JamJar 1", 2 + 2},
      {"goals Jam 1, JamJar 2 \n JamJar 1+Jam", (2 + 9 + 1 + 11) + (2 + 2)},
      {"goals Deriz1 7 \n - - \n item Collector at 0,0 collects 1 5 size 2 1", 7 + 5},
      {"goals Letter 1 \n 1+UnderGrass2 2+UnderGrass1 \n item Letter2x1 at 0,0", 3},
      {"goals WaferBiscuits 2 \n - - \n item WaferBiscuits at 0,0 parts WaferBiscuitsListener 0,0-1", 2},
      {"goals Train 1 \n - - - \n item Train at 0,0 path 0,1-2", 2},
      {"goals Bottles 3" + block(Bottles), 8},
      {"goals BearGenerator 1" + block(BearGenerator), 5},
      {"goals DoughNut 4" + block(BearGenerator) + "exit all  spawner 2 DoughNut:1", 5 + 3 * 1 + 1},
      {"goals UnderGrass1 1" + block(IceGenerator), 5 + 32},
      {"goals FishBiscuit 5" + block(FishBiscuitBox), 4 + 8},
      {"goals FishBiscuit 3 \n - - FishBiscuit \n item FishBiscuitBoxHorizon at 0,0 parts FishBiscuitBoxMoveListener "
       "0,0-1",
       2 + 2 + 1},
  };
  for (const auto& [drawing, work] : cases) {
    MatchGame level;
    level.Show({drawing});
    EXPECT_EQ(level.Run().planner.work.Now(), work) << drawing;
  }
}

}  // namespace
}  // namespace deriz
