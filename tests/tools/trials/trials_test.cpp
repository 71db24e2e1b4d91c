#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_table.h"
#include "engine/core/format.h"
#include "tests/support/test_scene.h"
#include "tools/tables/level_sheets.h"
#include "tools/trials/figures.h"
#include "tools/trials/newcomer.h"

namespace tools {
namespace {

using engine::Format;
using game::LevelBtnEnum;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Pair;

std::string Assets() { return engine::ProgramFolder() + "/assets"; }
std::string Asset(const std::string& path) { return engine::ReadFile(Assets() + "/" + path).value(); }

class Trials : public testing::Test, protected tests::TestScene {
 protected:
  int Bake(int level, std::string_view drawing) {
    WriteAsset(Format("eliminate/level/main/{0}.txt", level), ToCoverString(deriz::CompileDrawnLevel(drawing).cover));
    return level;
  }
  Trial Try(int level, std::string_view drawing) { return PlayTrial(*this, Bake(level, drawing), 1); }
};

TEST_F(Trials, ALossStillTellsHowManyMovesWouldHaveWon) {
  constexpr std::string_view kTwoMatches = "goals 1 3, 2 3  moves {0}\n1 1 3 1 . 2 2 4 2\nspawn none";
  const Trial lost = Try(901, Format(kTwoMatches, 1));
  EXPECT_THAT(lost.faults, IsEmpty());
  EXPECT_FALSE(lost.won);
  EXPECT_EQ(lost.movesNeeded, 2);

  const Trial won = Try(902, Format(kTwoMatches, 5));
  EXPECT_TRUE(won.won);
  EXPECT_EQ(won.movesLeft, 3);
}

// The first match sets off a clock, which gives more moves, so a budget of one is enough.
TEST_F(Trials, AClockHelpsOnlyThoseWhoReachIt) {
  const int level = Bake(901, "goals 1 3, 2 3  moves 1\n1 1 3 1 . 2 2 4 2\nStep5 . . . . . Step5 . .\nspawn none");
  for (const Trial& trial : {PlayTrial(*this, level, 1), PlayAutoTrial(*this, level, 1)}) {
    EXPECT_TRUE(trial.won);
    EXPECT_EQ(trial.movesNeeded, 1);
  }
}

TEST_F(Trials, ALevelThatGetsStuckIsAFault) {
  EXPECT_THAT(Try(901, "goals 1 9\n1 1 3 1\ntutorial \"\" tap 0,0").faults,
              ElementsAre(HasSubstr("level 901, seed 1: the board refuses the hinted move")));
}

TEST_F(Trials, TheAutomaticPlayerBuysMovesIsHelpedAndGivesUp) {
  const auto play = [&](int level, std::string_view drawing) { return PlayAutoTrial(*this, Bake(level, drawing), 1); };
  const Trial bought = play(901, "goals 1 3, 2 3  moves 1\n1 1 3 1 . 2 2 4 2\nspawn none");
  EXPECT_THAT(bought.faults, IsEmpty());
  EXPECT_FALSE(bought.won);
  EXPECT_EQ(bought.missingPercent, 50);
  EXPECT_EQ(bought.movesNeeded, 2);
  EXPECT_EQ(bought.movesUsed, 2);
  EXPECT_EQ(bought.helped, 0);

  // It keeps trying to swap the sixes through the wall.
  const Trial fenced = play(902, "goals 1 3\n6 6 3 6 . 1 1 4 1\nspawn none  wall right 0,2");
  EXPECT_EQ(fenced.movesUsed, 1);
  EXPECT_EQ(fenced.helped, 1);

  const Trial endless = play(903, "goals Coke 1  moves 1\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?");
  EXPECT_EQ(endless.movesUsed, std::nullopt);
  EXPECT_THAT(endless.faults, ElementsAre(HasSubstr("gives up with Coke 1 to go after 201 moves")));
}

TEST_F(Trials, AnAutomaticPlayDependsOnItsSeedAlone) {
  const auto play = [&](int level) { return PlayAutoTrial(*this, level, 5).movesUsed.value(); };
  const std::vector first = {play(19), play(35), play(48)};
  Step(7);
  const int last = play(48);
  EXPECT_THAT(first, ElementsAre(play(19), play(35), last));
}

// On the first board one of the two matches also hits a crate. On the second, two special pieces touch.
TEST_F(Trials, ANewcomerPrefersToBreakThingsAndSoonFiresSpecialPieces) {
  const auto swapsFrom = [&](std::string_view drawing) {
    deriz::Eliminate game(scene, 1);
    game.InitialEliminate(nullptr);
    game.Show(Bake(901, drawing), 1, deriz::LevelDifficulty::NotSet);
    Step();
    Newcomer newcomer(1);
    std::map<int, int> tenths;
    for (int i = 0; i < 1000; ++i) ++tenths[newcomer.Choose(*game.GetManager().Run())->from.w];
    for (auto& [column, count] : tenths) count = (count + 50) / 100;
    return tenths;
  };
  EXPECT_THAT(swapsFrom("goals 1 9\n1 1 3 1 . 2 2 4 2\n. . . . . ObstacleOne . . .\nspawn none"),
              ElementsAre(Pair(2, 3), Pair(7, 7)));
  EXPECT_THAT(swapsFrom("goals 1 9\n1 1 3 1 . Bomb Bomb\nspawn none"), ElementsAre(Pair(2, 1), Pair(5, 8), Pair(6, 1)));
}

Trial Win(int needed, int score = 0) {
  return {
      .won = true, .movesNeeded = needed, .movesLeft = 12 - needed, .score = score, .budget = 12, .movesUsed = needed};
}

Trial Loss(std::optional<int> needed, int helped = 0, int missing = 0) {
  return {.movesNeeded = needed, .missingPercent = missing, .budget = 12, .movesUsed = needed, .helped = helped};
}

TEST(Figures, ScoresAreThoseOfWinsButEveryPlayCountsForTheMoves) {
  const Plays plays{.simple = {Win(9, 7000), Loss(20), Loss(21), Loss(22)},
                    .automatic = {Win(10, 900), Loss(14, 8, 10), Loss(std::nullopt, 0, 30), Win(12, 400)},
                    .newcomer = {Win(12), Loss(14)}};
  const std::string better = "15\tHard\t12\t4\tautomatic\t50\t60-80\t14\t96\t50\t400\t400\t400\t1400\t-\t-\t-";
  EXPECT_EQ(FiguresRow(15, {60, 80}, plays), better + "\t25\t12\t11\t1.63\t45\t48\t50\t22\t50\n");
  EXPECT_EQ(StrategyRow(15, {60, 80}, {.automatic = plays.automatic}), better + "\t20.0\n");
  EXPECT_EQ(ReadFigures(FiguresHeader() + FiguresRow(16, {85, 95}, plays))[16]["movesForAim"], "-");
  EXPECT_THAT(engine::Split(LevelLog(15, plays.automatic), '\n'),
              ElementsAre(HasSubstr("15关 第1次 步数=10"), HasSubstr("第2次 步数=14"), HasSubstr("第3次 步数=12"), ""));
}

TEST(Figures, TheBetterPlayerWinsMoreOftenOrElseRicherOrSooner) {
  const auto better = [](int level, const Plays& plays) {
    return ReadFigures(FiguresHeader() + FiguresRow(level, {}, plays))[level]["player"];
  };
  EXPECT_EQ(better(7, {.simple = {Win(12), Win(12)}, .automatic = {Win(3), Loss(13)}}), "simple");
  EXPECT_EQ(better(7, {.simple = {Win(5)}, .automatic = {Win(6)}}), "simple");
  EXPECT_EQ(better(7, {.simple = {Win(6)}, .automatic = {Win(5)}}), "automatic");

  Trial rich = Win(12);
  rich.coins = 200;
  EXPECT_EQ(better(10, {.simple = {rich}, .automatic = {Win(12)}}), "simple");
  EXPECT_EQ(better(10, {.simple = {Win(12)}, .automatic = {rich}}), "automatic");
}

TEST(Aims, FollowTheKindTheLessonAndTheLevelBefore) {
  constexpr std::string_view kPoints = "tutorial \"\" shows 0,0", kTeaches = "tutorial \"\" swap 0,2 0,3";
  const std::tuple<int, std::string_view, Aim> cases[] = {
      {19, "", {95, 100}}, {40, "", {95, 100}},   {31, kTeaches, {95, 100}}, {22, kPoints, {75, 100}},
      {31, "", {85, 95}},  {90001, "", {75, 95}}, {90006, "", {85, 95}},     {15, "", {50, 80}},
      {25, "", {50, 65}},  {90020, "", {30, 45}}};
  for (const auto& [number, step, aim] : cases) {
    const deriz::DrawnLevel drawn = deriz::CompileDrawnLevel(Format("goals 1 3\n1 1 3 1\n{0}", step));
    EXPECT_EQ(AimOf(number, drawn.cover.subLevels[0]), aim) << number;
  }

  const deriz::DrawnLevel lesson = deriz::CompileDrawnLevel(Format("goals 1 3\n1 1 3 1\n{0}", kTeaches));
  const std::pair<int, Aim> needs[] = {{3, {45, 100}}, {4, {45, 75}}, {20, {}}, {15, {}}, {21, {45, 100}}};
  for (const auto& [number, need] : needs) EXPECT_EQ(NeedOf(number, lesson.cover.subLevels[0]), need) << number;

  const std::pair<int, int> newcomers[] = {{12, 80}, {13, 50}, {15, 0}, {29, 50}, {30, 0}, {31, 0}};
  for (const auto& [number, min] : newcomers) EXPECT_EQ(NewcomersAimOf(number), min) << number;
}

// A level that fails here has changed since scripts/level-figures last ran, or needs tuning.
TEST(ShippedFigures, ShowEveryLevelWithinItsAim) {
  Figures figures = ReadFigures(Asset("levels/figures.tsv"));
  EXPECT_EQ(figures.size(), AllLevels(Assets()).size());
  for (const int number : AllLevels(Assets())) {
    SCOPED_TRACE(number);
    const auto figure = [&](const char* column) { return engine::Parse<int>(figures[number][column]).value_or(-1); };
    const auto within = [](int min, int max) { return testing::AllOf(testing::Ge(min), testing::Le(max)); };
    const deriz::EliminateLevelData level =
        deriz::CompileDrawnLevel(Asset(Format("levels/{0}.level", number))).cover.subLevels[0];
    const Aim aim = AimOf(number, level);
    EXPECT_EQ(figure("moves"), level.countDown);
    EXPECT_THAT(figure("moves"), within(15, 40));
    EXPECT_THAT(figure("wins%"), within(aim.min, aim.max));
    const Aim need = NeedOf(number, level);
    EXPECT_THAT(figure("need%"), within(need.min, need.max));
    if (const int min = NewcomersAimOf(number); min > 0) {
      EXPECT_GE(figure("newcomerWins%"), min);
    }
    EXPECT_LE(level.scores[0], figure("scoreMin"));
    if (KindOf(number) == LevelBtnEnum::GoldLevels) {
      EXPECT_THAT(figure("coins50"), within(150, 250));
      continue;
    }
    EXPECT_NEAR(level.scores.back(), figure("scoreThird"), 0.1 * level.scores.back());
    if (KindOf(number) != LevelBtnEnum::Normal) {
      EXPECT_GE(figure("near%"), 50);
    }
  }
}

class ShippedLevel : public testing::TestWithParam<int>, protected tests::TestScene {};

TEST_P(ShippedLevel, EndsWithoutAFault) {
  for (uint64_t seed = 1; seed <= 3; ++seed) EXPECT_THAT(PlayTrial(*this, GetParam(), seed).faults, IsEmpty());
  EXPECT_THAT(PlayAutoTrial(*this, GetParam(), 1).faults, IsEmpty());
}

TEST_P(ShippedLevel, IsOfTheKindThatTheMapShows) {
  const int number = GetParam();
  const LevelBtnEnum kind = KindOf(number);
  const int difficulty = kind == LevelBtnEnum::SuperHard ? 2 : kind == LevelBtnEnum::Hard ? 1 : 0;
  const deriz::LevelTable difficulties(Asset("levels/e_level_difficulty.csv"), scene.log);
  EXPECT_EQ(difficulties.At(number, deriz::PlayerType::None), difficulty);

  const deriz::DrawnLevel drawn = deriz::CompileDrawnLevel(Asset(Format("levels/{0}.level", number)));
  EXPECT_EQ(drawn.number, number);
  for (const deriz::EliminateLevelData& level : drawn.cover.subLevels) {
    EXPECT_EQ(level.targets[0].targetType == deriz::EliminateItemType::Coin, kind == LevelBtnEnum::GoldLevels);
    EXPECT_EQ(level.scores.size(), difficulty > 0 ? 6u : 3u);
  }
}

TEST_P(ShippedLevel, HasTheTextsOfItsTutorial) {
  const std::string texts = Asset("texts/tutorials.texts");
  const deriz::DrawnLevel drawn = deriz::CompileDrawnLevel(Asset(Format("levels/{0}.level", GetParam())));
  for (const deriz::EliminatePageData& page : drawn.cover.subLevels[0].pages) {
    for (const deriz::TutoralWave& step : page.tutoralData.waves) {
      EXPECT_TRUE(texts.find("[" + step.info + "]") != std::string::npos) << step.info;
    }
  }
}

INSTANTIATE_TEST_SUITE_P(All, ShippedLevel, testing::ValuesIn(AllLevels(Assets())), testing::PrintToStringParamName());

}  // namespace
}  // namespace tools
