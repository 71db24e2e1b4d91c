#include <filesystem>
#include <set>

#include "deriz/reactions/bonus_plan.h"
#include "deriz/words/item_names.h"
#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

using Type = EliminateItemType;

TEST(BoosterHits, TheHammerRefusesWhatItCannotBreak) {
  CrateField field({{"-d#pB"}, {{'d', "DoughNut"}, {'p', "PiggyBank"}}});
  std::string answers;
  for (const EliminateGrid* cell : field.Run().Page().AllGrids()) {
    answers += field.React().boosters.CanHammerHit(*cell) ? 'y' : 'n';
  }
  EXPECT_EQ(answers, "nnyny");
}

// Hammers one cell of each kind on every board.
TEST(BoosterHits, TheHammerIsRefusedJustWhereItChangesNothing) {
  for (const auto& file : std::filesystem::directory_iterator(tests::Fixture("pilot/boards/objects"))) {
    const Lines drawing = {engine::ReadFile(file.path()).value()};
    std::set<std::string> tried;
    const size_t cells = LevelFrom(drawing).Run().Page().AllGrids().size();
    for (size_t index = 0; index < cells; ++index) {
      LevelFrom level(drawing);
      EliminateGrid& cell = *level.Run().Page().AllGrids()[index];
      std::string things;
      bool neverRunsOut = false;  // and so may look the same after a hit
      for (const EliminateItem* item : cell.GetAllItems()) {
        if (!item) continue;
        things += engine::Format("{0}:{1} ", ItemTypeName(item->GetItemType()), item->LifeIndex());
        neverRunsOut |= item->EnableLifeLoop();
      }
      if (!tried.insert(things).second) continue;
      const auto state = [&] {
        return std::tuple(level.Board(BoardDetail::All), ObjectsText(level.Run().elements.Current()),
                          level.Run().counter.Removed());
      };
      const auto before = state();
      const bool allowed = level.Run().reactions.boosters.CanHammerHit(cell);
      level.Run().reactions.boosters.HammerReaction(cell);
      level.Wait(2);
      EXPECT_EQ(allowed, state() != before || (allowed && neverRunsOut)) << file.path().stem() << ": " << things;
    }
  }
}

TEST(BoosterHits, TheHammerBreaksAFlowerAndAShutShellAtOnce) {
  for (const char* word : {"Flower", "ScallopFold"}) {
    CrateField field({{"x.B"}, {{'x', word}}});
    field.React().boosters.HammerReaction(field.Cell({0, 0}));
    field.Settle();
    EXPECT_EQ(field.TypeAt({0, 0}), Type::None) << word;
  }
}

TEST(BoosterHits, TheBrushHitsItsRowAsItPassesAndFiresWhatItMeets) {
  CrateField field({{"#########", "#.#####M#"}});
  const engine::Handle sweep = field.React().Start(field.React().boosters.UILineReaction(field.Cell({0, 4}), true));
  EXPECT_EQ(field.StepsUntilHit({0, 0}), engine::StepsFor(0.76 / 12));
  EXPECT_EQ(field.StepsUntilHit({0, 6}), engine::StepsFor(7 * 0.76 / 12) - engine::StepsFor(0.76 / 12));
  EXPECT_EQ(field.Damage(), (Lines{"000000000", "1_11111_0"}));
  field.StepUntil([&] { return !sweep.Running(); });
  EXPECT_EQ(field.TimesHeard(EliminateSoundType::Missle), 1);
}

TEST(BoosterHits, ALineOrABombThatTheySetOffFiresOnceAndScoresNothing) {
  const struct {
    Lines rows;
    PropType booster;
    Lines damage;
  } cases[] = {
      {{"####", "#H##"}, PropType::Hammer, {"0000", "1_11"}},
      {{"####", "#V##"}, PropType::Hammer, {"0100", "0_00"}},
      {{"#####", "#B###"}, PropType::Hammer, {"11110", "1_110"}},
      {{"####", "#V##"}, PropType::Horizon, {"0100", "1_11"}},
  };
  for (const auto& [rows, booster, damage] : cases) {
    CrateField field({rows});
    field.Use(booster, {0, 1});
    field.Settle();
    EXPECT_EQ(field.Damage(), damage) << rows.back();
    EXPECT_EQ(field.TypeAt({0, 1}), Type::None);
    EXPECT_EQ(field.Score(), 0);
  }
}

TEST(BoosterHits, TheCannonBringsGrassIfThePageHasAny) {
  CrateField field({{"1..", "2gB"}, {{'g', "3+Grass"}}});
  field.React().Start(field.React().boosters.UILineReaction(field.Cell({1, 0}), false));
  field.Wait(1);
  EXPECT_TRUE(field.Cell({0, 0}).ExistGrass() && field.Cell({1, 0}).ExistGrass());
}

TEST(PlacedProps, AreSortedStrongestFirst) {
  using enum EliminateItemType;
  EXPECT_EQ(SortPrePropTypes(std::array{Missle, Bomb, Deriz1, Vertical, Exchange, Bomb, Horizon}),
            (std::vector{Exchange, Bomb, Bomb, Horizon, Vertical, Missle}));
}

TEST(PlacedProps, AnEventsFigureThrowsAfterTheOtherPropsStand) {
  CrateField field({.rows = {"12.B"}, .head = "goals Deriz1 3"});
  const std::vector<PropPlacement> props = {{&field.Cell({0, 0}), Type::Missle}, {&field.Cell({0, 1}), Type::Exchange}};
  const engine::Handle sending =
      field.React().Start(field.React().props.ActivitySendProp(ActivityPropSendShowStyle::Three2, props, 2));
  constexpr double kFlight = 32 * engine::kStepSeconds;
  EXPECT_NEAR(field.StepUntil([&] { return !sending.Running(); }), 0.4 + 0.8 + kFlight, 0.02);
  EXPECT_EQ(field.TypeAt({0, 0}), Type::Missle);
  EXPECT_EQ(field.TypeAt({0, 1}), Type::Exchange);
  field.Settle();
  EXPECT_EQ(field.Run().TargetCount(Type::Deriz1, true), 2) << "the piece that made room counts";
  EXPECT_EQ(field.Run().counter.GetCounts().missleCount, 0);
}

TEST(PlacedProps, AVideosPropKeepsTheBoardBusyUntilItLands) {
  CrateField field({{"1.B"}});
  field.React().props.VideoPropToGrid(std::array{PropPlacement{&field.Cell({0, 0}), Type::Bomb}}, {0, 3});
  field.Step();
  EXPECT_NEAR(field.Settle(), 1.25, 0.1);
  EXPECT_EQ(field.TypeAt({0, 0}), Type::Bomb);
}

TEST(BonusPlan, NoPieceIsWithinReachOfAnEarlierOne) {
  for (uint64_t seed = 0; seed < 50; ++seed) {
    engine::Random random(seed);
    const std::vector<BonusChoice> plan = PlanBonusProps(Grid<bool>(true), 4, random);
    ASSERT_EQ(plan.size(), 4u);
    for (size_t later = 0; later < plan.size(); ++later) {
      for (size_t i = 0; i < later; ++i) EXPECT_FALSE(Reaches(plan[i].type, plan[i].at, plan[later].at));
    }
  }
}

TEST(BonusPlan, UpToNineMoreAreForcedOntoCellsThatAreReached) {
  const auto planned = [](const Grid<bool>& allowed, int moves) {
    engine::Random random(7);
    return static_cast<int>(PlanBonusProps(allowed, moves, random).size());
  };
  const Grid<bool> everywhere(true);
  const int drawn = planned(everywhere, 200);
  EXPECT_EQ(planned(everywhere, drawn + 9), drawn + 9);
  EXPECT_EQ(planned(everywhere, drawn + 10), drawn);

  Grid<bool> two;
  two(3, 3) = two(3, 4) = true;
  EXPECT_EQ(planned(two, 5), 2);
  EXPECT_EQ(planned(Grid<bool>(), 5), 0);
}

TEST(BonusProps, MovesLeaveOneAfterAnotherAndFireWithoutAMultiplier) {
  LevelFrom level(BoardT({{{0, 0}, "Bomb"}}, "moves 3"));
  Grid<bool> allowed;
  allowed(11, 1) = allowed(8, 4) = allowed(5, 8) = true;
  ASSERT_EQ(level.Run().reactions.bonusTime.SetInteractionToProps(allowed), 3);
  for (const int left : {2, 1, 0}) {
    EXPECT_NEAR(level.StepUntil([&] { return level.Run().moves.Left() == left; }), 0.3, 1e-3);
  }
  level.StepUntil([&] { return !level.Run().reactions.IsWinPropReact(); });
  for (const Type type : {Type::Missle, Type::Horizon, Type::Vertical}) {
    EXPECT_EQ(level.Run().Page().GetItemCount(type), 0);
  }
  const SyntheticInfo made = level.Run().counter.GetCounts();
  EXPECT_EQ(made.missleCount + made.horizonCount + made.verticalCount + made.bombCount, 3);
}

TEST(BonusProps, OnlyCoinsAheadOfTheScanCountAsCovered) {
  CrateField field({{"c.c", "Vc#", "c.."}, {{'c', "Coin"}}});
  EXPECT_EQ(field.React().bonusTime.PropCoveredCoinCount(), 1);
}

TEST(BonusProps, OnACoinLevelEachSpecialPieceThrowsCoins) {
  CrateField field({.rows = {"B..", "#..", "#..", "#.V"}, .head = "moves 1  goals Coin 1"});
  field.Tap({0, 2});
  field.Settle();
  EXPECT_THAT(field.told, testing::Contains("Winned 3")) << "the one to start with, and the bomb's two";
}

TEST(Shuffle, MovesAddsAndRemovesPiecesAndLastsAsLongAsItsShow) {
  CrateField field({{"123-.B"}});
  const auto piece = [&](int w) { return field.Cell({0, w}).GetDerizItem(); };
  const auto cell = [&](int w) { return &field.Cell({0, w}); };
  field.React().shuffle.RefreshGrids({{cell(0), cell(1), piece(0)},
                                      {cell(1), cell(0), piece(1)},
                                      {cell(2), nullptr, piece(2)},
                                      {nullptr, cell(3), field.Run().Page().GetItemInstance(Type::Deriz4)}});
  field.Wait(0.3 + 0.2);
  EXPECT_NEAR(piece(1)->Position().x, cell(0)->Position().x - 0.228, 1e-3) << "drawn back";
  EXPECT_NEAR(field.StepUntil([&] { return !field.React().IsRefreshing(); }), 0.5 + 1.0 / 7, 0.07);

  EXPECT_EQ((std::array{field.TypeAt({0, 0}), field.TypeAt({0, 1}), field.TypeAt({0, 2}), field.TypeAt({0, 3})}),
            (std::array{Type::Deriz2, Type::Deriz1, Type::None, Type::Deriz4}));
  for (const int w : {0, 1, 3}) EXPECT_NEAR(piece(w)->Position().x, cell(w)->Position().x, 1e-4);
}

}  // namespace
}  // namespace deriz
