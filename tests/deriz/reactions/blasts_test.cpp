#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Type = EliminateItemType;

TEST(Blasts, EachReachesItsShapeAndScoresItsWorth) {
  const struct {
    const char* name;
    Lines rows;
    Coord from;
    EliminateDirection swap;  // None: a tap
    Lines damage;
    int score;
  } cases[] = {
      {"a bomb in a corner", {"####", "####", "####", "B###"}, {0, 0}, None, {"0000", "1110", "1110", "_110"}, 90},
      {"a line passes holes and ends at a stopper",
       {"########", "#.#H#P##"},
       {0, 3},
       None,
       {"00000000", "1_1_1_00"},
       60},
      {"a chain scores more with each link",
       {"#####", "#####", "#####", "###B#", "#####", "H##V#"},
       {0, 0},
       None,
       {"00010", "01121", "01121", "011_1", "01121", "_22_2"},
       60 + 2 * 60 + 3 * 90},
      {"two lines cross where they meet", {"####", "#HV#", "####"}, {1, 1}, Right, {"0010", "1__1", "0010"}, 300},
      {"each of a line bomb's six lines hits by itself",
       {"#######", "#######", "##HB###", "#######", "#######"},
       {2, 2},
       Right,
       {"0011100", "1122211", "11__211", "1122211", "0011100"},
       1000},
      {"a line bomb on the rim", {"###B", "###V", "####", "####"}, {2, 3}, Up, {"112_", "112_", "0011", "0011"}, 1000},
      {"two bombs",
       {"#######", "#######", "#######", "#######", "#######", "BB#####"},
       {0, 0},
       Right,
       {"0000000", "1111110", "1111110", "1111110", "1111110", "__11110"},
       300},
      {"two balls hit every cell once", {"#####", "#.###", "EE###"}, {0, 0}, Right, {"11111", "1_111", "__111"}, 3000},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.name);
    CrateField field({one.rows});
    field.Swap(one.from, one.swap);
    field.Settle();
    EXPECT_EQ(field.Damage(), one.damage);
    EXPECT_EQ(field.Score(), one.score);
    EXPECT_EQ(field.Run().moves.Used(), 1);
  }
}

TEST(Blasts, HitsComeAtTheirOwnDelays) {
  const struct {
    char special;
    Coord cell;
    double delay;
  } cases[] = {{'H', {2, 3}, 0.08}, {'H', {2, 0}, 0.13}, {'V', {4, 2}, 0.15},
               {'B', {2, 1}, 0.16}, {'B', {0, 4}, 0.22}, {'M', {3, 2}, 0.15}};
  for (const auto& [special, cell, delay] : cases) {
    CrateField field({{"#####", "#####", std::string("##") + special + "##", "#####", "#####"}});
    field.Fire({2, 2});
    EXPECT_EQ(field.StepsUntilHit(cell), engine::StepsFor(delay)) << special << cell.h << cell.w;
  }

  CrateField column({{"#", "#", "V", "#"}});
  column.Fire({1, 0});
  EXPECT_EQ(column.Damage(), (Lines{"0", "1", "_", "1"})) << "above and below go with the centre";
}

TEST(Blasts, TwoBombsHoldTheirCellsUntilTheLastHit) {
  CrateField field({{"1####", "#####", "#####", "#####", "BB###"}});
  field.React().Start(field.React().blasts.BombBombReaction({0, 0}, 1));
  field.Step(engine::StepsFor(0.5) - 1);
  EXPECT_EQ(field.TotalDamage(), 0);
  EXPECT_EQ(field.StepsUntilHit({4, 4}), engine::StepsFor(0.87) - engine::StepsFor(0.5) + 1);
}

TEST(Blasts, NothingFallsIntoAHitCellForHalfASecond) {
  CrateField field({{"#1", "#2", "H3"}});
  field.Fire({0, 0});
  const double waited = field.StepUntil([&] { return field.TypeAt({0, 1}) == Type::Deriz2; });
  EXPECT_NEAR(waited, 0.5, 0.04);
}

TEST(Blasts, ALateHitSparesThePieceThatHasTakenItsVictimsPlace) {
  CrateField field({{"B#1"}});
  field.Fire({0, 0});
  field.React().props.ReplaceOnePropToGrid(field.Cell({0, 2}), Type::Vertical, true);
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 2}), Type::Vertical);
}

TEST(Blasts, ASpecialPieceThatIsHitInTheAirFiresWhenItLands) {
  CrateField field({{"#H#", "#1#", "#-B"}, {{'-', "ObstacleOne"}}});
  field.React().removal.Vacate(field.Cell({0, 1}), kNoReaction);
  const engine::Ref<EliminateItem> line = field.Cell({2, 1}).GetDerizItem();
  field.StepUntil([&] { return line->IsFalling(); });
  field.React().Start(
      field.React().areas.SpreadPropEffect({{{0, 0}, 0, 0, false}}, line->GetContainGrid()->At(), Type::Bomb, 1));
  ASSERT_TRUE(line);
  field.Settle();
  EXPECT_EQ(field.Damage(), (Lines{"0_0", "1_1", "0__"}));
}

TEST(Blasts, ACoverShieldsThePieceButNotTheFloor) {
  CrateField field({{"Hc"}, {{'c', "1+CoverGrass+Jam"}}, "goals Jam 2, CoverGrass 2"});
  field.Tap({0, 0});
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 1}), Type::Deriz1);
  EXPECT_EQ(field.Run().TargetCount(Type::Jam, true), 1);
  EXPECT_EQ(field.Run().TargetCount(Type::CoverGrass, true), 1);
}

TEST(Blasts, AWallFallsOnlyWhenBothItsSidesAreCovered) {
  CrateField field({.rows = {"#####", "H##P#"}, .tail = "wall left 0,0  wall right 0,1  wall up 0,1  wall right 0,3"});
  field.Tap({0, 0});
  field.Settle();
  EXPECT_FALSE(field.Cell({0, 0}).ExistClapBoard(Left)) << "on the rim";
  EXPECT_FALSE(field.Cell({0, 1}).ExistClapBoard(Right));
  EXPECT_TRUE(field.Cell({0, 1}).ExistClapBoard(Up));
  EXPECT_TRUE(field.Cell({0, 3}).ExistClapBoard(Right)) << "behind the stopper";
}

TEST(Blasts, SpreadGrassFromWhereTheyMeetIt) {
  const struct {
    std::string row, onGrass;
    Coord from;
    EliminateDirection swap;  // None: a tap
    std::string grass;
  } cases[] = {{"1H2g34", "5", {0, 1}, None, "---ggg"},
               {"12gV34", "Horizon", {0, 2}, Right, "gggggg"},
               {"gB####1", "Exchange", {0, 0}, Right, "gg----g"},
               {"g..1", "Missle", {0, 0}, None, "gg"}};
  for (const auto& [row, onGrass, from, swap, grass] : cases) {
    CrateField field({{row}, {{'g', onGrass + "+Grass"}}});
    field.Swap(from, swap);
    field.Settle();
    std::string found;
    for (const EliminateGrid* cell : field.Run().Page().AllGrids()) found += cell->ExistGrass() ? 'g' : '-';
    EXPECT_EQ(found, grass) << row;
  }
}

TEST(Blasts, DyeBagsTakeAColourByTheLevelsWeights) {
  for (const uint64_t seed : {1, 2, 3, 4}) {
    CrateField field({{"dHc"}, {{'d', "DyeOnlyBag"}, {'c', "DyeOnlyBag+CoverIce2"}}, "dyerates 0 0 0 7 0 0"}, seed);
    field.Tap({0, 1});
    field.Settle();
    EXPECT_EQ(field.TypeAt({0, 0}), Type::Deriz4);
    EXPECT_EQ(field.TypeAt({0, 2}), Type::DyeOnlyBag);
  }
}

TEST(Blasts, ABagThatTheHammerDyesCompletesALine) {
  CrateField field({{"4d4"}, {{'d', "DyeOnlyBag"}}, "dyerates 0 0 0 7 0 0"});
  field.Use(PropType::Hammer, {0, 1});
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 0}), Type::None);
}

TEST(Blasts, AWaterBalloonSplashesItsRing) {
  CrateField field({{"######", "H#w###", "######"}, {{'w', "WaterBalloon"}}});
  field.Tap({1, 0});
  field.Settle();
  EXPECT_EQ(field.Damage(), (Lines{"011100", "_2_211", "011100"}));
}

TEST(Firing, ASwapMayFireAndMatchAtOnce) {
  CrateField field({{"###", "#1#", "1H1"}});
  field.Swap({1, 1}, Down);
  field.Settle();
  EXPECT_EQ(field.Removed(), 3);
  EXPECT_EQ(field.Damage(), (Lines{"000", "2_2", "___"})) << "once by the match, once by the line";
  EXPECT_EQ(field.Score(), 60 + 60);
}

TEST(Firing, ALineBombKeepsTheBoardBusyWhileItsFuseBurns) {
  CrateField field({.rows = {"HB##"}, .head = "moves 1  goals ObstacleFive 9"});
  field.Swap({0, 0}, Right);
  field.StepUntil([&] { return std::ranges::count(field.told, "InteractionDone") > 0; });
  EXPECT_EQ(field.Damage(), Lines{"__21"});
}

TEST(Firing, AListInWhichNothingCanFireCompletesAtOnceAndUsesNoRandomNumbers) {
  CrateField field({{"#B#"}});
  EliminateItem& bomb = *field.Cell({0, 1}).GetDerizItem();
  const std::array firings = {field.Run().rules.Combine(&bomb, nullptr)};
  bomb.LockItem();
  engine::Random untouched = field.Run().random;
  bool completed = false;
  field.React().firing.PropReactions(firings, 2, [&] { completed = true; });
  EXPECT_TRUE(completed);
  EXPECT_EQ(field.Run().random.Bits(), untouched.Bits());
}

TEST(Firing, ReactionIdsWrapToZero) {
  CrateField field({{"B"}});
  while (field.React().ReactionCount() < REACTION_MAX_COUNT) continue;
  EXPECT_EQ(field.React().ReactionCount(), 0);
  EXPECT_EQ(field.React().ReactionCount(), 1);
}

}  // namespace
}  // namespace deriz
