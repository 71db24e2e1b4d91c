// Wins, bonus time and losses, and whole levels from their first move to their end.
#include "engine/core/format.h"
#include "engine/draw/offscreen_renderer.h"
#include "engine/sound/sounds.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using testing::Contains;
using testing::ElementsAre;
using testing::StartsWith;

// Swapping (11, 1) to the right collects three of colour 6, and nothing falls.
Lines OneMatchWith(const std::string& head) {
  return BoardT({{{11, 1}, "6"}, {{11, 3}, "6"}, {{11, 4}, "6"}, {{0, 0}, "Bomb"}}, head);
}

double UntilTold(MatchGame& level, const std::string& start) {
  return level.StepUntil([&] { return testing::Value(level.told, Contains(StartsWith(start))); });
}

TEST(Loss, ComesAfterAPauseAndAddedMovesLetTheLevelGoOn) {
  LevelFrom level(OneMatchWith("moves 1"));
  level.Swap({11, 1}, Right);
  UntilTold(level, "InteractionDone");
  EXPECT_NEAR(UntilTold(level, "Losed"), 0.8, 0.02);
  level.Tap({0, 0});
  level.Wait(2);
  EXPECT_THAT(level.told, ElementsAre("InteractionDone", "Losed Coke 99"));

  EXPECT_TRUE(level.game.AddSteps(5, false));
  EXPECT_EQ(level.game.GetCurrentStepCount(), 5);
  EXPECT_EQ(level.game.GetLevelBasicInfor().retryTimes, 1);
  level.Wait(1);
  level.Swap({0, 0}, Right);
  level.Settle();
  EXPECT_EQ(level.game.GetCurrentStepCount(), 4);
  EXPECT_EQ(level.TimesHeard(EliminateSoundType::AddStep), 5);
}

TEST(Loss, IsStillToldWhenMovesComeDuringThePauseButNotAfterAWin) {
  for (const bool wins : {false, true}) {
    LevelFrom level(OneMatchWith("moves 1"));
    level.Swap({11, 1}, Right);
    level.StepUntil([&] { return level.Run().outcome.State() == GameState::LOSE; });
    level.game.ContinueAfterFailled(1);
    if (wins) level.Run().FreshTarget(EliminateItemType::Coke, -99, false);
    level.Wait(1);
    EXPECT_EQ(level.told.back(), wins ? "BonusTime" : "Losed Coke 99");
  }
}

TEST(Win, TheLastMoveWinsWhenItsPiecesHaveLanded) {
  LevelFrom level(OneMatchWith("moves 1 goals Deriz6 3"));
  level.Swap({11, 1}, Right);
  level.StepUntil([&] { return level.Run().targets.IsWinned(true); });
  EXPECT_FALSE(level.Run().outcome.IsWin());
  UntilTold(level, "BonusTime");
  EXPECT_EQ(level.game.GetCurrentTargetInfo()->at(0).count, 0);
  level.Settle();
  level.Wait(2);
  EXPECT_THAT(level.told, ElementsAre("InteractionDone", "BonusTime", "Winned 0"));
  EXPECT_NE(level.TypeAt({0, 0}), EliminateItemType::Bomb) << "special pieces that were left have fired";
}

TEST(Win, HasItsMusicOnlyWhileMusicIsOn) {
  for (const bool music : {true, false}) {
    LevelFrom level(OneMatchWith("moves 1 goals Deriz6 3"));
    std::vector<std::string> heard;
    const engine::Hold hearing = level.scene.sounds.played.On([&](auto clip) { heard.emplace_back(clip); });
    level.game.SetMusicAndSound(true, music);
    level.Swap({11, 1}, Right);
    UntilTold(level, "BonusTime");
    EXPECT_EQ(testing::Value(heard, Contains("deriz/BonusTime_0")), music);
    EXPECT_EQ(testing::Value(heard, Contains("deriz/BonusTime_1")), !music);
  }
}

TEST(Win, SpareMovesBecomeSpecialPiecesAndPoints) {
  LevelFrom level(OneMatchWith("moves 4 goals Deriz6 3"));
  level.Swap({11, 1}, Right);
  UntilTold(level, "BonusTime");
  EXPECT_EQ(level.Score(), 30 + 3 * 3000);
  level.Wait(2.9);
  EXPECT_EQ(level.game.GetCurrentStepCount(), 3);
  level.Settle();
  EXPECT_EQ(level.TimesHeard(EliminateSoundType::StepToProp), 3);
  EXPECT_EQ(level.game.GetCurrentStepCount(), 0);
  EXPECT_EQ(level.game.GetInteractionLeftCount(), 3);
  EXPECT_EQ(level.told.back(), "Winned 0");
}

// A coin level begins with its banner, and pays what its special pieces bring.
TEST(Win, ATapSkipsTheShowOfBonusTimeButNotWhatItBrings) {
  const Lines coins = {"moves 1 goals Coin 0", "page", "Coin Horizon Coin . Coin", "? ? ? ? ?", "? ? Bomb ? ?"};
  for (const Lines& drawing : {OneMatchWith("goals Deriz6 3"), coins}) {
    const auto play = [&](bool skip) {
      LevelFrom level(drawing);
      const std::optional<Move> move = HintedMove(level.Run());
      level.Play(move.value());
      UntilTold(level, "BonusTime");
      level.Wait(1);
      level.Tap({0, 0});
      level.Wait(1);
      EXPECT_EQ(level.told.back(), "BonusTime") << "that tap came too early";
      if (skip) {
        level.Tap({0, 0});
        level.Step(2);
      } else {
        level.Settle();
      }
      EXPECT_THAT(level.told.back(), StartsWith("Winned"));
      const int paid = level.Run().targets.ExistCoinTarget() ? level.Run().bonus.BonusCount() : 0;
      EXPECT_EQ(level.told.back(), "Winned " + engine::ToText(paid));
      return std::pair(level.Score(), level.told);
    };
    EXPECT_EQ(play(true), play(false));
  }
}

TEST(Win, BonusTimeEndsWhenNoCellCanTakeAMove) {
  LevelFrom level({"goals Coke 0", "page", "ObstacleFive Bomb+Locker1 ObstacleFive", "spawn none"});
  EXPECT_EQ(level.told.back(), "Winned 0");
  EXPECT_EQ(level.game.GetCurrentStepCount(), 0);
}

TEST(Win, ACoinLevelIsWonWithItsCoinsWhenTheMovesRunOut) {
  LevelFrom level({"moves 1 goals Coin 0", "page", "Coin Horizon Coin . Coin", "spawn none"});
  level.Tap({0, 1});
  level.Settle();
  EXPECT_EQ(level.told.back(), "Winned 3");
  EXPECT_EQ(level.Run().bonus.BonusCount(), 3);
}

TEST(Host, MayStartTheNextLevelFromInsideAnyCallback) {
  LevelFrom level(OneMatchWith("moves 1 goals Deriz6 3"));
  const auto retry = [&](auto...) { level.game.Retry(1, 1, LevelDifficulty::Normal); };
  const auto playUntilRetried = [&] {
    level.Swap({11, 1}, Right);
    level.StepUntil([&] { return level.game.GetInteractionUsedCount() == 1; });
    level.StepUntil([&] { return level.game.GetInteractionUsedCount() == 0; });
    level.told.clear();
    level.Settle();
    EXPECT_THAT(level.told, testing::IsEmpty());
    EXPECT_EQ(level.Run().outcome.State(), GameState::PLAYING);
    EXPECT_EQ(level.game.GetCurrentTargetCount(), 3);
  };
  level.game.AddGameWinnedEvent(retry);
  playUntilRetried();
  level.game.AddBonusTimeEvent(retry);
  playUntilRetried();

  // The old level is won in the same step, but the host must not hear of that any more.
  level.game.AddBonusTimeEvent([] { ADD_FAILURE(); });
  level.game.AddOnOneInteractionDoneListener(retry);
  playUntilRetried();
}

constexpr engine::Screen kSmallScreen{180, 320};

// Boards with walls, portals, exits, covers, blockers and pages.
const Lines kBoards[] = {
    {"moves 25 goals Deriz1 60, Deriz2 60 colours 1 2 3 4", "page", "? ? ? ? ? ? ? ? ?", "? ? ? ? ? ? ? ? ?",
     "? ? ? ? ? ? ? ? ?", "? ? ? Exchange Bomb ? ? ? ?", "? ? ? ? ? ? ? ? ?", "? ? ? ? ? ? ? ? ?", "? ? ? ? ? ? ? ? ?"},
    {"moves 30 goals ObstacleFive 4, CoverIce1 3, Cookie2 2", "page", ". ? ? ? ? ? .",
     "? ? ?+CoverIce2 ? ?+CoverIce1 ? ?", "? ObstacleThree ? ? ? ObstacleOne ?", "? ? ? ?+CoverIce1 ? ? ?",
     "Cookie3 ? ? . ? ? Cookie1", "ObstacleTwo ? ?+Locker2 ? ?+Locker1 ? ObstacleFive", "wall up 3,2  wall right 2,1"},
    {"moves 30 goals DoughNut 2, UnderGrass1 4", "page", "? DoughNut ? ? . ? ? DoughNut ?", "? ? ? ? . ? ? ? ?",
     "? ? ? ? . ? ? ? ?", "? ?+UnderGrass2 ? ? . ? ? ?+UnderGrass1 ?", "? ? ?+UnderGrass1 ? . ? ?+UnderGrass2 ? ?",
     "portal 0-3 to 5-8  exit 5-8"},
    {"moves 30 goals Deriz1 15, Deriz3 25, Grass 10 colours 1 2 3 4", "page right", "? ? ? ? ?", "? ? ? ? ?",
     "? ? ? ? ?", "? ? ? ? ?", "until Deriz1 15", "page connected", "? ? ? ? ? ?", "? Step2 ? Rocket ? ?",
     "? ? WaterBalloon ? ? ?", "? MoveBox3 ? DyeOnlyBag ? ?", "? ? ?+Grass ? ? ?", "fall left"},
    {"moves 15 goals Coin 0", "page", "? ? ? ? ? ?", "? Coin ? ? Coin ?", "? ? ? ? ? ?", "? ? Missle Vertical ? ?",
     "? ? ? ? ? ?", "spawner all ?:10 Coin:4"},
};

// Plays mostly the hint, sometimes any swap or a booster, often before the board rests. Returns what happened. Adds
// only the moves that the board has taken to `movesMade`.
std::string PlayAtRandom(MatchGame& level, engine::Random& random, int& movesMade) {
  for (int tries = 0; !level.Run().outcome.HasEnded(); ++tries) {
    const auto& cells = level.Run().Page().AllGrids();
    const Coord cell = cells[random.Whole(0, static_cast<int>(cells.size()))]->At();
    const int roll = random.Whole(0, 100);
    if (roll < 3) {
      level.Use(kBoosterTypes[random.Whole(0, 4)], cell);
      level.Run().boosters.ClearFunctionButtonState();
    } else if (const auto hinted = HintedMove(level.Run()); hinted && roll > 30) {
      level.Play(*hinted);
    } else {
      level.Swap(cell, kDirections[random.Whole(0, 4)]);
    }
    if (roll % 2 == 0) {
      level.Step(random.Whole(0, 40));
    } else {
      level.Settle();
    }
    if (tries > 10'000) throw std::runtime_error("no end:\n" + engine::Join(level.Board(), "\n"));
    if (!level.told.empty() && level.told.back().starts_with("RefreshTooMany")) break;
  }
  movesMade += level.Run().moves.Used();
  return engine::Format("{0} {1} {2}", level.told.back(), level.Score(), engine::Join(level.Board(), "/"));
}

// A destroyed piece can still be read until the end of its step, so this also finds cells that still refer to one.
void ExpectEveryPieceInItsOwnCell(const EliminatePage& page) {
  for (const EliminateGrid* grid : page.AllGrids()) {
    for (const EliminateItem* piece : grid->GetAllItems()) {
      if (piece && (piece->GetContainGrid() != grid || piece->object.IsDestroyed())) {
        FAIL() << "stray piece at " << grid->hIndex << "," << grid->wIndex;
      }
    }
  }
}

Lines PlayMany(uint64_t seed, int moves, engine::Renderer* renderer = nullptr) {
  MatchGame level(seed, {.screen = kSmallScreen, .renderer = renderer});
  const engine::Hold drawing = level.scene.stepEnding.On([&] {
    if (renderer && level.scene.clock.Steps() % 100 == 0) level.scene.Draw();
  });
  const engine::Hold watching = level.scene.stepEnding.On([&] { ExpectEveryPieceInItsOwnCell(level.Run().Page()); });
  engine::Random random(seed);
  Lines results;
  for (int made = 0; made < moves;) {
    level.told.clear();
    level.Show(kBoards[results.size() % std::size(kBoards)]);
    results.push_back(PlayAtRandom(level, random, made));
  }
  return results;
}

TEST(WholeLevels, TenThousandRandomMovesEndEveryLevel) {
  const Lines results = PlayMany(7, 10'000);
  EXPECT_THAT(results, testing::Each(testing::AnyOf(StartsWith("Winned"), StartsWith("Losed"))));
  EXPECT_THAT(results, Contains(StartsWith("Winned")));
  EXPECT_THAT(results, Contains(StartsWith("Losed")));
}

TEST(WholeLevels, MayBeClosedAtAnyMomentAndLeaveNothingBehind) {
  MatchGame level;
  const auto components = [&] { return level.scene.root.All<engine::Component>().size(); };
  const size_t before = components();
  for (int steps = 0; steps < 200; steps += 5) {
    level.Show(kBoards[0]);
    level.Settle();
    level.game.PresentVideoProp({PrePropType::Missle}, {});
    level.Swap({3, 3}, Right);
    level.Step(steps);
    level.game.Close();
    level.told.clear();
    level.Wait(2);
    EXPECT_EQ(components(), before);
    EXPECT_THAT(level.told, testing::IsEmpty());
  }
}

// A board with random pieces of every kind that takes up one cell, special pieces included.
Lines RandomBoard(engine::Random& random) {
  std::vector<std::string> words;
  for (int number = ToInt(EliminateItemType::Missle); number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    if (const PieceDefinition* piece = FindDefinition(type); piece && piece->body != PieceBody::Bare) {
      words.push_back(engine::Format("{0}{1}", piece->layer == EliminateLayer::Middle ? "" : "?+", ItemTypeName(type)));
    }
  }
  Lines lines = {"moves 15 goals Deriz1 25, Prop 2 colours 1 2 3 4", "page"};
  for (int h = 0; h < 8; ++h) {
    std::string& row = lines.emplace_back();
    for (int w = 0; w < 8; ++w) {
      row += random.Whole(0, 5) > 0 ? "? " : words[random.Whole(0, static_cast<int>(words.size()))] + " ";
    }
  }
  return lines;
}

TEST(WholeLevels, BoardsOfAnyPiecesEnd) {
  MatchGame level;
  const engine::Hold watching = level.scene.stepEnding.On([&] { ExpectEveryPieceInItsOwnCell(level.Run().Page()); });
  engine::Random random(1);
  for (int made = 0; made < 1500 && !HasFailure();) {
    const Lines drawing = RandomBoard(random);
    SCOPED_TRACE(engine::Join(drawing, "\n"));
    level.told.clear();
    level.Show(drawing);
    level.game.SetSuperExchangeMode(random.Whole(0, 2) == 1);
    level.game.SetPreProps({PrePropType::Exchange}, true, ActivityPropSendShowStyle::Three2, {PrePropType::Line});
    EXPECT_NO_THROW(PlayAtRandom(level, random, made));
  }
}

TEST(WholeLevels, TheSameSeedPlaysTheSameLevelsDrawnOrNot) {
  engine::OffscreenRenderer renderer(kSmallScreen.width, kSmallScreen.height);
  const Lines first = PlayMany(3, 300);
  EXPECT_EQ(PlayMany(3, 300, &renderer), first);
  EXPECT_NE(PlayMany(4, 300), first);
}

}  // namespace
}  // namespace deriz
