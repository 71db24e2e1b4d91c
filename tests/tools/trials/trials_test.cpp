#include "deriz/board/level/drawn_level.h"
#include "deriz/board/level/level_text.h"
#include "deriz/manager/level_table.h"
#include "engine/core/format.h"
#include "tests/support/test_scene.h"
#include "tools/tables/level_sheets.h"
#include "tools/trials/figures.h"

namespace tools {
namespace {

using engine::Format;
using game::LevelBtnEnum;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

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

TEST_F(Trials, ALevelThatGetsStuckIsAFault) {
  EXPECT_THAT(Try(901, "goals 1 9\n1 1 3 1\ntutorial \"\" tap 0,0").faults,
              ElementsAre(HasSubstr("level 901, seed 1: the board refuses the hinted move")));
}

TEST_F(Trials, TheAutomaticPlayerBuysMovesIsHelpedAndGivesUp) {
  const auto play = [&](int level, std::string_view drawing) { return PlayAutoTrial(*this, Bake(level, drawing), 1); };
  const AutoTrial bought = play(901, "goals 1 3, 2 3  moves 1\n1 1 3 1 . 2 2 4 2\nspawn none");
  EXPECT_THAT(bought.faults, IsEmpty());
  EXPECT_EQ(bought.movesUsed, 2);
  EXPECT_EQ(bought.helped, 0);

  // It keeps pushing the sixes against their fence.
  const AutoTrial fenced = play(902, "goals 1 3\n6 6 3 6 . 1 1 4 1\nspawn none  wall right 0,2");
  EXPECT_EQ(fenced.movesUsed, 1);
  EXPECT_EQ(fenced.helped, 1);

  const AutoTrial endless = play(903, "goals Coke 1  moves 1\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?\n? ? ? ? ?");
  EXPECT_EQ(endless.movesUsed, std::nullopt);
  EXPECT_THAT(endless.faults, ElementsAre(HasSubstr("gives up after 201 moves")));
}

TEST_F(Trials, AnAutomaticPlayDependsOnItsSeedAlone) {
  const auto play = [&](int level) { return PlayAutoTrial(*this, level, 5).movesUsed.value(); };
  const std::vector first = {play(19), play(35), play(48)};
  Step(7);
  const int last = play(48);
  EXPECT_THAT(first, ElementsAre(play(19), play(35), last));
}

TEST(Figures, ScoresAreThoseOfWinsButEveryPlayCountsForTheMoves) {
  const auto win = [](int needed, int score, int stars) { return Trial{true, needed, 20 - needed, score, stars}; };
  const Trial trials[] = {win(18, 900, 3), {false, 26}, {false, std::nullopt}, win(19, 400, 2), {false, 23}};
  const AutoTrial autoTrials[] = {{12, 10, 0}, {12, 14, 8}, {12, std::nullopt}, {12, 12, 1}};
  EXPECT_EQ(FiguresRow(15, trials, autoTrials),
            "15\tHard\t5\t40\t50\t23\t1.5\t400\t400\t400\t900\t2.5\t-\t-\t-\t12\t11\t1.63\t45\t48\t50\t25\n");
  EXPECT_THAT(FiguresRow(16, trials, autoTrials), HasSubstr("\t40\t85\t-\t"));
  EXPECT_THAT(engine::Split(LevelLog(15, autoTrials), '\n'),
              ElementsAre(HasSubstr("15关 第1次 步数=10"), HasSubstr("第2次 步数=14"), HasSubstr("第3次 步数=12"), ""));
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
