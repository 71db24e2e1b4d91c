// Boosters, and the props that the host hands in.
#include "deriz/reactions/almost_win.h"
#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using Badge = Boosters::Badge;
using Item = EliminateItemType;
using enum PropType;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto kNoFigure = ActivityPropSendShowStyle::None;

Lines WithAMove(const std::string& head = "", const std::string& tail = "") {
  return BoardT({{{0, 0}, "Bomb"}}, head, tail);
}

std::vector<Coord> CellsWith(const MatchGame& level, Item type) {
  std::vector<Coord> cells;
  for (const EliminateGrid* grid : level.Run().Page().AllGrids()) {
    if (level.TypeAt(grid->At()) == type) cells.push_back(grid->At());
  }
  return cells;
}

TEST(Boosters, UsingOneIsNotAMoveAndCostsOne) {
  for (const auto& [booster, removed] : {std::pair{Hammer, 1}, {Horizon, 9}, {Vertical, 12}}) {
    LevelFrom level(WithAMove());
    level.Use(booster, {5, 4});
    level.Tap({3, 2});  // before the booster has finished
    level.Settle();
    EXPECT_EQ(level.Removed(), removed);
    EXPECT_EQ(level.Score(), 0);
    EXPECT_EQ(level.game.GetCurrentStepCount(), 20);
    EXPECT_EQ(level.Run().boosters.Of(booster).count, 4);
    EXPECT_THAT(level.told, ElementsAre("PropUsed " + std::to_string(static_cast<int>(booster))));
  }
}

TEST(Boosters, TheDiceShuffleAfterTheirRoll) {
  LevelFrom level(WithAMove());
  level.Use(Shuffle, {5, 4});
  EXPECT_THAT(level.told, ElementsAre("PropUsed 3"));
  EXPECT_NEAR(level.StepUntil([&] { return level.Run().reactions.IsRefreshing(); }), 1.8, 0.02);
  level.Settle();
  EXPECT_EQ(level.Run().boosters.Selected(), None);
  EXPECT_EQ(level.game.GetCurrentStepCount(), 20);
}

TEST(Boosters, TheHammerStrikesAtOnceAndCostsWhatItDidAtTheTap) {
  LevelFrom level(WithAMove());
  level.game.ChangePropCount(Hammer, 1, 2);
  const engine::Ref<EliminateItem> piece = level.Cell({5, 4}).GetDerizItem();
  level.Use(Hammer, {5, 4});
  EXPECT_NEAR(level.StepUntil([&] { return !piece || piece->IsDying(); }), 0.5, 0.02);
  EXPECT_NEAR(level.StepUntil([&] { return !level.Run().boosters.IsPropReacting(); }), 0.4, 0.02);
  EXPECT_EQ(level.Run().boosters.Of(Hammer).count, 1);
}

TEST(Boosters, TheHammerStaysInHandOverACellThatItCantHit) {
  LevelFrom level(BoardT({{{0, 0}, "Bomb"}, {{5, 4}, "DoughNut"}}));
  level.Use(Hammer, {5, 4});
  EXPECT_FALSE(level.Run().boosters.IsPropReacting());
  EXPECT_EQ(level.Run().boosters.Masked(), Hammer);
  level.game.SetInteraction(false);
  EXPECT_EQ(level.Run().boosters.Selected(), None);
}

TEST(Boosters, FreeTimeRunsOutAndThenTheHostIsAskedToSell) {
  LevelFrom level(WithAMove());
  Boosters& boosters = level.Run().boosters;
  Lines shown;
  const engine::Hold listening =
      boosters.freeTimeFell.On([&](PropType, int seconds) { shown.push_back(PropFreeTimeText(seconds)); });
  level.game.ChangePropCount(Hammer, 0, 90);
  boosters.OnButtonClicked(Hammer);
  level.Wait(89.9);
  EXPECT_EQ(shown.front(), "01:29");
  EXPECT_EQ(shown.back(), "00:00");
  EXPECT_EQ(boosters.BadgeOf(Hammer), Badge::FreeTime);
  EXPECT_EQ(boosters.Selected(), Hammer);

  level.Wait(0.1);
  EXPECT_EQ(boosters.BadgeOf(Hammer), Badge::Buy);
  boosters.OnButtonClicked(Hammer);
  level.Step();
  EXPECT_EQ(boosters.Selected(), None);
  EXPECT_THAT(level.told, ElementsAre("BuyProp 0"));
}

TEST(Boosters, ChoosingOneThatMustBeBoughtDeselectsTheOther) {
  LevelFrom level(WithAMove());
  level.game.ChangePropCount(Horizon, 0, 0);
  level.Run().boosters.OnButtonClicked(Hammer);
  level.Run().boosters.OnButtonClicked(Horizon);
  EXPECT_EQ(level.Run().boosters.Selected(), None);
  EXPECT_EQ(level.Run().boosters.Masked(), None);
  level.Step();
  EXPECT_THAT(level.told, ElementsAre("BuyProp 1"));
}

TEST(Boosters, ChoosingALockedOneOnlyDeselectsTheOther) {
  LevelFrom level(WithAMove());
  level.game.SetUIPropUsable(true, false, true, true);
  level.Run().boosters.OnButtonClicked(Hammer);
  level.Run().boosters.OnButtonClicked(Horizon);
  EXPECT_EQ(level.Run().boosters.Selected(), None);
}

TEST(Boosters, InALessonTheyAreFreeAndUnreported) {
  LevelFrom level(WithAMove("", R"(tutorial "Take it" booster Hammer  tutorial "Strike" booster Hammer on 5,4)"));
  level.game.ChangePropCount(Hammer, 0, 0);
  EXPECT_EQ(level.Run().boosters.BadgeOf(Hammer), Badge::Tutorial);
  level.Use(Hammer, {6, 6});
  level.Tap({5, 4});
  level.Settle();
  EXPECT_EQ(level.Removed(), 1);
  EXPECT_THAT(level.told, ElementsAre("TutoralStep 0", "TutoralStep 1"));
  EXPECT_EQ(level.Run().boosters.BadgeOf(Hammer), Badge::Buy);
}

TEST(Boosters, ALessonLendsALockedOneAndTakesItBack) {
  LevelFrom level(WithAMove("", R"(tutorial "Take it" booster Hammer  tutorial "Strike" on 5,4)"));
  level.game.SetUIPropUsable(false, false, false, false);
  level.Use(Hammer, {5, 4});
  level.Settle();
  EXPECT_EQ(level.Removed(), 1);
  EXPECT_EQ(level.Run().boosters.BadgeOf(Hammer), Badge::Locked);
}

TEST(Boosters, InALessonTheChosenOneStaysInHand) {
  LevelFrom level(WithAMove("", R"(tutorial "Take it" booster Hammer  tutorial "Strike" on 5,4)"));
  level.game.SetUIPropUsable(false, false, false, false);
  level.Run().boosters.OnButtonClicked(Hammer);
  level.Run().boosters.OnButtonClicked(Horizon);
  EXPECT_EQ(level.Run().boosters.Selected(), Hammer);
  level.game.SetInteraction(false);
  EXPECT_EQ(level.Run().boosters.Selected(), Hammer);
}

TEST(Boosters, TheOneThatWouldWinIsPromptedNearTheEnd) {
  for (const auto& [moves, prompted] : {std::pair{4, Hammer}, {5, None}}) {
    LevelFrom level(BoardT({{{11, 0}, "Bomb"}, {{0, 8}, "ObstacleOne"}},
                           "moves " + std::to_string(moves) + " goals ObstacleOne 1"));
    level.Tap({11, 0});
    level.StepUntil([&] { return !level.told.empty(); });
    EXPECT_EQ(level.Run().boosters.Prompted(), prompted);
  }
}

TEST(Boosters, OneIsPromptedExactlyWhenItWouldWinOnTheRestingBoard) {
  int prompts = 0;
  for (uint64_t seed = 0; seed < 20; ++seed) {
    const std::string row = "? ? ? ? ? ? ?";
    LevelFrom level({"moves 5 goals Cookie1 3", "page", "? Cookie1 ? Cookie1 ? Cookie1 ?", row, row, row, row}, seed);
    while (level.told.empty() || level.told.back() == "InteractionDone") {
      level.Play(HintedMove(level.Run()).value());
      level.Settle();
      if (level.Run().outcome.State() != GameState::PLAYING || level.game.GetCurrentStepCount() > 3) continue;
      const auto finisher = ExistSomeReactionClearAllTarget(level.Run(), true);
      const bool byBooster = finisher && *finisher != UIPropType::None;
      EXPECT_EQ(level.Run().boosters.Prompted() != None, byBooster) << "seed " << seed;
      prompts += byBooster;
    }
  }
  EXPECT_GT(prompts, 3);
}

TEST(Props, ArePlacedStrongestFirstOnceTheBoardHasRested) {
  MatchGame level;
  level.Show(BoardT({{{0, 0}, "Horizon"}}));
  level.game.SetPreProps({PrePropType::Missle, PrePropType::Bomb, PrePropType::Exchange}, false, kNoFigure, {});
  level.Wait(1.3);
  level.Step(2);
  for (const Item type : {Item::Exchange, Item::Bomb, Item::Missle}) {
    EXPECT_NEAR(level.StepUntil([&] { return !CellsWith(level, type).empty(); }), 0.2, 0.001) << ItemTypeName(type);
  }
}

TEST(Props, OneThatLandsAsAShuffleBeginsIsNotShuffledAway) {
  MatchGame level;
  level.Show(BoardT());
  level.StepUntil([&] { return level.Run().reactions.IsRefreshing(); });
  level.Run().reactions.props.ReplaceOnePropToGrid(level.Cell({5, 4}), Item::Bomb, true);
  level.Settle();
  EXPECT_EQ(level.TypeAt({5, 4}), Item::Bomb);
}

TEST(Props, ColourBallsAreNotPlacedSideBySide) {
  for (uint64_t seed = 1; seed <= 10; ++seed) {
    LevelFrom level({"page", "1 2 3 4 5", "3 4 5 1 2", "5 1 Exchange 3 4", "2 3 4 5 1", "spawn none"}, seed);
    level.game.SetPreProps(std::vector(3, PrePropType::Exchange), false, kNoFigure, {});
    level.Wait(1);
    const std::vector<Coord> balls = CellsWith(level, Item::Exchange);
    ASSERT_EQ(balls.size(), 4);
    for (const Coord a : balls) {
      for (const Coord b : balls) EXPECT_NE(std::abs(a.h - b.h) + std::abs(a.w - b.w), 1) << "seed " << seed;
    }
  }
}

TEST(Props, AnEventsFigureBlocksInputUntilItsPropsArePlaced) {
  LevelFrom level({"page", "1 2 Horizon", "spawn none"});
  level.game.SetPreProps({}, false, ActivityPropSendShowStyle::Three1,
                         {PrePropType::None, PrePropType::Bomb, PrePropType::None});
  level.Step();
  EXPECT_FALSE(level.Run().input.IsOpen());
  level.Settle();
  EXPECT_EQ(CellsWith(level, Item::Bomb).size(), 1);
  EXPECT_TRUE(level.Run().input.IsOpen());
}

TEST(Props, AQueueWaitsForEnoughCellsButAVideosPropsTakeWhatThereIs) {
  LevelFrom level({"page", "1 2 Horizon", "spawn none"});
  const std::vector bombs(3, PrePropType::Bomb);
  level.game.SetPreProps(bombs, false, kNoFigure, {});
  level.Wait(2);
  EXPECT_THAT(CellsWith(level, Item::Bomb), IsEmpty());
  level.game.PresentVideoProp(bombs, {100, 100});
  level.Settle();
  EXPECT_THAT(level.Board(), ElementsAre("10 10 9"));
}

TEST(Props, AVideoBeforeTheLevelBringsOneOfThreeSets) {
  std::set<std::array<int, 4>> seen;
  for (uint64_t seed = 1; seed <= 12; ++seed) {
    LevelFrom level(WithAMove(), seed);
    level.game.SetPreProps({}, true, kNoFigure, {});
    level.Wait(1);
    const SyntheticInfo made = level.game.GetSyntheticInfo();
    seen.insert({made.bombCount, made.missleCount, made.horizonCount + made.verticalCount, made.exchangeCount});
  }
  EXPECT_EQ(seen, (std::set<std::array<int, 4>>{{2, 0, 0, 0}, {0, 1, 1, 0}, {0, 0, 0, 1}}));
}

TEST(Props, TheChestIsOfferedForASpecialPieceMadeWithFewerThanTenMoves) {
  for (const auto& [moves, offers] : {std::pair{9, 1}, {10, 0}}) {
    LevelFrom level({"moves " + std::to_string(moves), "page", "2 1 3 4", "1 2 1 1", "spawn none"});
    int offered = 0;
    level.game.AddOpenVideoPropChestEvent([&](engine::Vec2) { ++offered; });
    level.Swap({1, 1}, EliminateDirection::Down);
    level.Settle();
    EXPECT_EQ(offered, offers);
  }
}

}  // namespace
}  // namespace deriz
