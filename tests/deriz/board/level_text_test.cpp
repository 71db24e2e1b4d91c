#include "deriz/board/level/level_text.h"

#include <cctype>
#include <functional>

#include "deriz/board/level/drawn_level.h"
#include "engine/core/log.h"
#include "engine/core/random.h"
#include "tests/deriz/board/random_level.h"
#include "tests/deriz/level_from.h"
#include "tests/support/mutate.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

EliminateLevelCoverData RichLevel() {
  return CompileDrawnLevel(engine::ReadFile(tests::Fixture("deriz/board/every_line.level")).value()).cover;
}

// One cell in column 2, row 1, with only the fields that must be there.
constexpr std::string_view kBareLevel = "bb=cb~~~1~~~~~~0=======__9_10_";

TEST(LevelText, AnItemTakesTheDefaultsAndIsWrittenInFull) {
  const EliminateItemData item = ToItemData("2$0fd0$0$$$$$", 8);
  EXPECT_EQ(item.itemType, Deriz2);
  EXPECT_EQ(item.gridH, 5);
  EXPECT_EQ(item.gridW, 3);
  EXPECT_EQ(item.lifeCount, -1);
  EXPECT_EQ(ToItemString(item, 8), "2$0fd0$0$$$$$$11(10(8(7$$541147266$$$$$$");
  EXPECT_EQ(ToItemData("2", 8).itemType, None);
}

TEST(LevelText, OptionalFieldsHaveDefaultsOfTheirOwn) {
  const EliminateLevelData level = ToLevelData(kBareLevel);
  EXPECT_EQ(level.countDown, 9);
  EXPECT_TRUE(level.preView);
  EXPECT_FALSE(level.useDyeRate);
  EXPECT_THAT(level.dyeRates, ElementsAre(1, 1, 1, 1, 1, 1));
  EXPECT_EQ(level.pages[0].moveDirection, EliminateDirection::Up);
  EXPECT_EQ(level.pages[0].grids[0].wIndex, 2);
  EXPECT_EQ(level.pages[0].grids[0].hIndex, 1);

  const EliminateLevelData weighted = ToLevelData(std::string(kBareLevel) + "_0_4+5_25+26_7+8");
  EXPECT_FALSE(weighted.preView);
  EXPECT_THAT(weighted.dyeRates, ElementsAre(4, 5, 0, 0, 0, 0));
  EXPECT_THAT(weighted.missleHitTargetWeights, ElementsAre(100, 100));
  EXPECT_THAT(weighted.rocketHitTargetWeights, ElementsAre());
}

TEST(LevelText, ACellKeepsEdgeRecordsByDirectionAndReadsOneCharacterAsNothing) {
  const EliminateGridData cell = ToGridData("aa~x~x~1~x~$2$$$0~3$7~x~0aaba~0", 6);
  EXPECT_EQ(cell.spawners[2].direction, EliminateDirection::Left);
  EXPECT_FALSE(cell.spawners[2].breakTripple);
  EXPECT_EQ(cell.spawners[1], EliminateSpwanData());
  EXPECT_EQ(cell.exits[3], (EliminateExitData{EliminateDirection::Right, {}}));
  EXPECT_EQ(cell.clapBoards[0].nextGridH, 1);
  EXPECT_EQ(cell.portal.direction, EliminateDirection::None);
  EXPECT_TRUE(cell.items.empty());
  EXPECT_EQ(cell.nextGridsH[1], DirectionNextGrids());
}

TEST(LevelText, ThePlayCountChoosesTheVariant) {
  const std::string variant(kBareLevel);
  const auto cover = ToCoverData(variant + "#" + variant + "*bc*ab\n");
  EXPECT_EQ(cover->SubLevelIndex(2), 1);
  EXPECT_EQ(cover->SubLevelIndex(1), 0);
  EXPECT_EQ(cover->SubLevelIndex(5), 0);
  EXPECT_EQ(ToCoverData("123456789"), std::nullopt);
}

TEST(LevelText, EveryFieldSurvivesWritingAndReading) {
  const EliminateLevelCoverData cover = RichLevel();
  EXPECT_EQ(ToCoverData(ToCoverString(cover)), cover);
}

TEST(LevelText, RandomLevelsSurviveWritingAndReading) {
  for (int seed = 0; seed < 300; ++seed) {
    engine::Random random(seed);
    const EliminateLevelCoverData cover = RandomLevel(random);
    ASSERT_TRUE(ToCoverData(ToCoverString(cover)) == cover) << "seed " << seed;
  }
}

// It doesn't matter how senseless their falls, walls and spawners are.
TEST(LevelText, RandomLevelsCanBeShownAndRun) {
  MatchGame game;
  for (int seed = 0; seed < 100; ++seed) {
    engine::Random random(seed);
    game.hostTexts["Level/main/100000.txt"] = ToCoverString(RandomLevel(random));
    ASSERT_EQ(game.game.Retry(100000, 1, LevelDifficulty::Normal), LoadingState::OK) << "seed " << seed;
    game.Wait(10);
  }
  EXPECT_THAT(game.errors, testing::Each(HasSubstr("assetName=")));
  game.errors.clear();
}

TEST(LevelText, WritingLosesOnlyWhatTheFormatCannotHold) {
  const EliminateLevelCoverData original = RichLevel();
  EliminateLevelCoverData cover = original;
  EliminatePageData& page = cover.subLevels[0].pages[0];
  page.grids[0].items[0].lifeCount = 0;
  page.grids[0].items.emplace_back().itemType = None;
  page.grids[0].nextGridsH[1].nexts[2] = 4;
  page.wind.timeInterval = 3;
  page.tutoralData.waves[0].info = "Swap (these) two!*";
  cover.subLevels[0].generateDatas.emplace_back();
  EXPECT_EQ(ToCoverData(ToCoverString(cover)), original);
}

TEST(LevelText, MoreThanTwentyVariantsAreNotWritten) {
  EliminateLevelCoverData cover;
  cover.subLevels.assign(20, ToLevelData(kBareLevel));
  EXPECT_EQ(ToCoverData(ToCoverString(cover))->subLevels.size(), 20u);

  engine::Log log;
  int lines = 0;
  const engine::Hold listening = log.written.On([&](engine::LogLevel, std::string_view) { ++lines; });
  cover.subLevels.push_back(cover.subLevels[0]);
  EXPECT_EQ(ToCoverString(cover, &log), "");
  EXPECT_EQ(lines, 1);
}

TEST(LevelText, MalformedTextsFailWithThePlaceOfTheFault) {
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[] { ToTargetData("1=x", 4); }, "character 3: a number"},
      {[] { ToTargetData("1=99999999999", 4); }, "character 3: a number"},
      {[] { ToTargetData(std::to_string(kItemTypeCount) + "=1", 4); }, "isn't a valid item type"},
      {[] { ToLevelData(std::string(kBareLevel) + "_1_1+1+1+1+1+1+1"); }, "dye rates"},
      {[] { ToGridData("aa~~~1~~~~~", 6); }, "missing"},
      {[] { ToGridData("aa~`aaaa``~`aaaa``~1~~~~~~0", 6); }, "more than three"},
      {[] { ToGridData("aa~`aa``~`a``~1~~~~~~0", 6); }, "2 characters"},
      {[] { ToGridData("aa~~~1~~$4$$$1~~~~0", 6); }, "needs a direction"},
      {[] { ToItemData("2$0fd$0$$$$$", 8); }, "4 characters"},
      {[] { ToItemData("2$0fd0$0$$$ab$a$", 8); }, "2 characters"},
      {[] { ToItemData("2>0fd0>0>>>>>", 16); }, "too deeply"},
      {[] { ToTutoralData("`````11aa4``a", 6); }, "no columns"},
      {[] { ToWindData("0~nan~11", 6); }, "a number"},
      {[] { ToLevelData(std::string(5000, '+') + "____"); }, "too many"},
  };
  for (const auto& [read, fault] : cases) EXPECT_THAT(read, ThrowsMessage<LevelError>(HasSubstr(fault))) << fault;
}

TEST(LevelText, ValuesThatWouldIndexOutOfRangeAreRefused) {
  using Page = EliminatePageData;
  const std::pair<std::function<void(Page&)>, const char*> cases[] = {
      {[](Page& page) { page.grids[0].hIndex = 12; }, "variant 0: page 1: cell 12,0 is off the board"},
      {[](Page& page) { page.grids[1].wIndex = 0; }, "repeated"},
      {[](Page& page) { page.grids[4].nextGridsW[1].nexts[0] = 3; }, "cell 1,0: a next cell isn't a neighbour"},
      {[](Page& page) { page.grids[0].portal.outterGridH = 7; }, "portal"},
      {[](Page& page) { page.grids[0].items[0].lifeCount = 1000; }, "lives"},
      {[](Page& page) { page.grids[0].items.resize(33, page.grids[0].items[0]); }, "too many items"},
      {[](Page& page) { page.grids[0].items[1].pathW[0] = 9; }, "path"},
      {[](Page& page) { page.grids[0].items[0].slotsTypes = {400}; }, "prize"},
      {[](Page& page) { page.grids[8].spawners[1].rates.pop_back(); }, "no weight"},
      {[](Page& page) { page.grids[10].items[1].collectData.height = 4; }, "off the board"},
      {[](Page& page) { page.itemControllers[0].itemListeners[0].gridW = 8; }, "a part"},
      {[](Page& page) { page.wind.H0.push_back(page.wind.H0[0]); }, "wind"},
  };
  for (const auto& [spoil, fault] : cases) {
    EliminateLevelCoverData cover = RichLevel();
    spoil(cover.subLevels[0].pages[1]);
    EXPECT_THAT([&] { ToCoverData(ToCoverString(cover)); }, ThrowsMessage<LevelError>(HasSubstr(fault))) << fault;
  }
  EXPECT_THROW(ToCoverData(std::string(kBareLevel) + "*b*b"), LevelError);
}

// A damaged text is either refused or read as a valid level, which can be written and read again without a change.
TEST(LevelText, FuzzedTextsAreRefusedOrSurviveTheRoundTrip) {
  const std::string original = ToCoverString(RichLevel());
  const std::string alphabet = std::string(SplitSymbol.begin(), SplitSymbol.end()) + "0123456789-abcdjmzAZ";
  engine::Random random(1);
  int accepted = 0;
  for (int round = 0; round < 5000; ++round) {
    std::string text = original;
    for (int n = random.Whole(1, 4); n > 0; --n) tests::Mutate(text, alphabet, random);
    std::string written;
    try {
      written = ToCoverString(ToCoverData(text).value());
    } catch (const LevelError&) {
      continue;
    }
    ++accepted;
    ASSERT_EQ(ToCoverString(ToCoverData(written).value()), written) << text;
  }
  EXPECT_GT(accepted, 200);
}

// Whatever the reader lets through, the game must be able to build and play.
TEST(LevelText, FuzzedTextsThatAreAcceptedCanBePlayed) {
  const std::string original = ToCoverString(CompileDrawnLevel(R"(
      goals DoughNut 2, Jam 1   generates MysteryBag1 here Bomb:1 always Coin some 2 Missle:3
      ? ?         DoughNut ?           ?
      ? Missle    ?        ?+CoverIce1 ?
      ? Cookie1:2 ?        MysteryBag1 ?
      ? ?+Jam     ?        Exchange    ?
      wall left 0-1,0 1,2   exit 2   portal 0 to 4   dye 3 0,4   wind 1 left 0,1-3
      spawner 3 first 1 1 ?:10 Coin:2 atmost 3 needed CoverIce1:1 shows Coin
      page connected
      ? ? ? ?
      ? ? ? ?
      tutorial "Swap" swap 1,0 1,1 aim 0,0)")
                                                 .cover);
  MatchGame game;
  engine::Random random(4);
  int played = 0;
  for (int round = 0; round < 1000; ++round) {
    std::string text = original;
    for (int n = random.Whole(1, 6); n > 0; --n) {
      // Replacing digits by digits and letters by letters keeps the text readable, so that the damage reaches the
      // board.
      char& character = text[random.Whole(0, std::ssize(text))];
      if (std::isdigit(character)) character = static_cast<char>('0' + random.Whole(0, 10));
      if (std::islower(character)) character = static_cast<char>('a' + random.Whole(0, 5));
    }
    game.hostTexts["Level/main/100000.txt"] = text;
    if (game.game.Retry(100000, 1, LevelDifficulty::Normal) != LoadingState::OK) continue;
    ++played;
    for (int second = 0; second < 12; ++second) {
      game.Wait(1);
      if (const std::optional<Move> move = HintedMove(game.Run())) game.Play(*move);
    }
  }
  EXPECT_GT(played, 100);
  game.errors.clear();
}

TEST(LevelText, FuzzedDrawingsAreRefusedOrCompileToALevelThatLoads) {
  const std::string original = engine::ReadFile(tests::Fixture("deriz/board/every_line.level")).value();
  engine::Random random(2);
  for (int round = 0; round < 3000; ++round) {
    std::string drawing = original;
    tests::Mutate(drawing, "0123456789 \n,-:+?.\"#", random);
    EliminateLevelCoverData cover;
    try {
      cover = CompileDrawnLevel(drawing).cover;
    } catch (const LevelError&) {
      continue;
    }
    ASSERT_NO_THROW(ToCoverData(ToCoverString(cover))) << drawing;
  }
}

TEST(LevelText, TheFirstRandomTypeHasOneChanceMoreAndFrozenOnesNone) {
  const EliminateRandomItemData colours{{Deriz1, Deriz2, Deriz3}, {0, 1, 50}};
  engine::Random random(3);
  const EliminateItemType frozen[] = {Deriz3, Deriz2, Deriz1};
  int firsts = 0;
  for (int i = 0; i < 1000; ++i) {
    const EliminateItemType type = colours.GetRandomType({frozen, 1}, random);
    ASSERT_NE(type, Deriz3);
    firsts += type == Deriz1;
  }
  EXPECT_NEAR(firsts, 500, 60);
  EXPECT_EQ(colours.GetRandomType(frozen, random), Deriz1);
  EXPECT_EQ(EliminateRandomItemData().GetRandomType({}, random), None);
}

}  // namespace
}  // namespace deriz
