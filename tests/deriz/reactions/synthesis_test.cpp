#include <set>

#include "deriz/board/pieces/collector.h"
#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Type = EliminateItemType;

TEST(Synthesis, AMatchHitsEachNeighbourOnceAndOnlyThoseThatItsColourBreaks) {
  CrateField field({{"#1#r", "1211", "#c##"}, {{'r', "ObstacleColorRed1"}, {'c', "ObstacleColorCyan1"}}});
  field.Swap({2, 1}, Down);
  field.Settle();
  EXPECT_EQ(field.Damage(), (Lines{"1_1_", "____", "1_11"}));
  EXPECT_EQ(field.TypeAt({2, 3}), Type::None);
  EXPECT_EQ(field.TypeAt({0, 1}), Type::ObstacleColorCyan1);
  EXPECT_EQ(field.TypeAt({1, 1}), Type::Vertical);
  EXPECT_EQ(field.Run().counter.GetCounts().verticalCount, 1);
  EXPECT_EQ(field.TimesHeard(EliminateSoundType::Synthetic), 1);
}

TEST(Synthesis, BlockersThatAMatchDoesNotHurtShowWhatTheyWaitFor) {
  CrateField field({{"g1#d", "1211", "rcoi"},
                    {{'g', "GemStone1"},
                     {'d', "DoughNut"},
                     {'r', "ObstacleColorRed1"},
                     {'c', "ObstacleColorCyan1"},
                     {'o', "2+Locker1"},
                     {'i', "Bomb"}}});
  std::set<std::pair<std::string, int>> shown;  // with the column
  field.Swap({2, 1}, Down);
  for (int step = 0; step < 60; ++step) {
    field.Step();
    for (const engine::Object* effect : field.Run().effects.root.Children()) {
      if (!effect->Active() || !effect->Name().starts_with("ef_wants")) continue;
      for (int column = 0; column < 4; ++column) {
        if (std::abs(effect->World().x - field.Run().Page().GetGridPosition(0, column).x) < 0.1f) {
          shown.emplace(effect->Name(), column);
        }
      }
    }
  }
  EXPECT_THAT(shown, testing::ElementsAre(std::pair("ef_wants3", 1), std::pair("ef_wants_special", 0)));
}

TEST(Synthesis, APieceUnderIceWhereTheSpecialOneIsBornMakesRoomAndCounts) {
  CrateField field({{"2i22.B"}, {{'i', "2+CoverIce1"}}, "goals Deriz2 9"});
  EliminateReactInfo match = field.Run().rules.DerizSynthetic(false).at(0);
  match.syntheticGrid = &field.Cell({0, 1});
  match.syntheticGrid->GetDerizItem()->dynamicStrategyID = 7;
  field.React().synthesis.DelaySyntheticReaction(match);
  field.Wait(3);
  ASSERT_EQ(field.TypeAt({0, 1}), Type::Vertical);
  EXPECT_EQ(field.Cell({0, 1}).GetDerizItem()->dynamicStrategyID, 7);
  EXPECT_EQ(field.Run().TargetCount(Type::Deriz2, true), 9 - 4);
}

TEST(Synthesis, AMatchThatTouchesGrassSpreadsIt) {
  CrateField field({{"1..", "2g1"}, {{'g', "1+Grass"}}, "goals Grass 9"});
  field.Swap({1, 0}, Down);
  field.Settle();
  EXPECT_TRUE(field.Cell({0, 0}).ExistGrass() && field.Cell({0, 2}).ExistGrass());
  EXPECT_FALSE(field.Cell({1, 0}).ExistGrass());
  EXPECT_EQ(field.Run().TargetCount(Type::Grass, true), 7);
}

TEST(Swaps, ASwapIsCancelledIfOneOfItsPiecesIsDestroyed) {
  CrateField field({{"12.B"}});
  bool completed = false;
  field.React().Start(field.React().swaps.Switch(field.Cell({0, 0}), field.Cell({0, 1}), {}, completed));
  field.Step(5);
  field.React().removal.ForceDestroyOneItem(field.Cell({0, 1}).GetDerizItem());
  field.Settle();
  EXPECT_FALSE(completed);
  EXPECT_NEAR(field.Cell({0, 0}).GetDerizItem()->Position().x, field.Cell({0, 0}).Position().x, 1e-4);
  EXPECT_TRUE(field.Cell({0, 0}).CanSwitch());
}

TEST(Flights, AGoalIsPromisedAtTakeOffAndCountedOnLanding) {
  CrateField field({.rows = {"1..", "211"}, .head = "goals Deriz1 5"});
  const int standing = field.Run().effects.root.ChildCount();
  field.Swap({1, 0}, Down);
  field.StepUntil([&] { return field.Run().TargetCount(Type::Deriz1, false) == 2; });
  EXPECT_EQ(field.Run().TargetCount(Type::Deriz1, true), 5);
  field.Settle();
  EXPECT_EQ(field.Run().TargetCount(Type::Deriz1, true), 2);
  field.Wait(4);
  EXPECT_EQ(field.Run().effects.root.ChildCount(), standing) << "all copies are given back";
}

TEST(Flights, ExtraMovesArriveAfterTheirFlight) {
  CrateField field({{"Hs"}, {{'s', "Step3"}}, "moves 1"});
  field.Tap({0, 0});
  EXPECT_NEAR(field.StepUntil([&] { return field.Run().moves.Left() == 3; }), 0.08 + 0.1 + 1, 0.05);
  field.Wait(2);
  EXPECT_THAT(field.told, testing::Not(testing::Contains(testing::StartsWith("Losed"))));
}

TEST(Flights, SortingOrdersFallAndStartAgain) {
  CrateField field({{"B"}});
  std::vector<int> orders(1803);
  for (int& order : orders) order = field.React().flights.GetFlySortingOrder();
  EXPECT_EQ(orders[0], 18000);
  EXPECT_EQ(orders[1801], 8995);
  EXPECT_EQ(orders[1802], 18000);
}

// Makes a piece collect a number of red ones.
class Basket final : public Collector {
 public:
  Basket(CrateField& field, Coord at, int size) : piece(*field.Cell(at).GetDerizItem()), wanted(size), missing(size) {
    field.Run().Page().collectors.emplace_back(*this);
  }
  EliminateItem& Piece() const override { return piece; }
  Type CollectType() const override { return wanted > 0 ? Type::Deriz1 : Type::None; }
  int GetCollectCount() const override { return wanted - 1; }
  void PreMinusCollectCount() override { --wanted; }
  bool CollectDestroy(bool) override { return --missing == 0 && piece.ForceDestroy(kNoReaction, -1); }

  EliminateItem& piece;
  int wanted, missing;
};

TEST(Flights, CollectorsComeBeforeGoalsTheHighestFirstAndThenTheLeftmost) {
  CrateField field({{"1...oo", "211.o."}, {{'o', "ObstacleOne"}}, "goals Deriz1 5, ObstacleOne 2"});
  Basket lower(field, {0, 4}, 2), right(field, {1, 5}, 2), left(field, {1, 4}, 2);
  field.Swap({1, 0}, Down);
  field.Settle();
  EXPECT_EQ(left.missing, 0);
  EXPECT_EQ(right.missing, 1);
  EXPECT_EQ(lower.missing, 2);
  EXPECT_EQ(field.Run().TargetCount(Type::Deriz1, true), 5);
  EXPECT_EQ(field.Run().TargetCount(Type::ObstacleOne, true), 1);
}

TEST(Removal, TakesWhatCanGoAndLeavesTheRest) {
  const struct {
    const char* word;
    bool wouldGo, goes;
  } cases[] = {{"ObstacleFive", true, true}, {"Missle", true, true},       {"DoughNut", false, false},
               {"Phonograph", false, false}, {"Generator3", false, false}, {"BubbleMachine", true, false}};
  for (const auto& [word, wouldGo, goes] : cases) {
    SCOPED_TRACE(word);
    CrateField field({{"x..B"}, {{'x', word}}});
    const engine::Ref<EliminateItem> item = field.Cell({0, 0}).GetDerizItem();
    const Lines before = field.Board(BoardDetail::All);
    FlyList flights;
    EXPECT_EQ(field.React().removal.DestroyOneItemDefinitely(item.Get(), flights, false, 1), wouldGo);
    EXPECT_EQ(field.Board(BoardDetail::All), before);
    EXPECT_EQ(field.React().removal.DestroyOneItemDefinitely(item.Get(), flights, true, 1), goes);
    EXPECT_EQ(IsGone(item.Get()), goes);
  }
}

TEST(Removal, GivesUpOnAnObjectThatNeverDies) {
  CrateField field({{"pc.B"}, {{'p', "BubbleMachine"}, {'c', "ObstacleThree"}}});
  EliminateItem* part = field.Cell({0, 0}).GetDerizItem();
  part->SetItemController(field.Cell({0, 1}).GetDerizItem());
  FlyList flights;
  EXPECT_FALSE(field.React().removal.DestroyOneItemDefinitely(part, flights, true, 1));
}

TEST(Removal, ASecondHitFiresTheSpecialPieceBelowButNoBall) {
  CrateField field({{"#h#e1"}, {{'h', "Vertical+CoverGrass"}, {'e', "Exchange+CoverGrass"}}});
  for (const Coord at : {Coord{0, 1}, {0, 3}}) {
    field.React().hits.SecondDestroy(*field.Cell(at).GetTopCoverItem(), false, 1);
  }
  EXPECT_EQ(field.TypeAt({0, 1}), Type::None);
  EXPECT_EQ(field.TypeAt({0, 3}), Type::Exchange);
  EXPECT_TRUE(field.Cell({0, 3}).GetTopCoverItem());
}

TEST(Dyeing, ADyeCellSwallowsItsColourAsACherry) {
  CrateField field({.rows = {"1.", "2H"}, .head = "goals Cherry 3", .tail = "dye 1 0,0"});
  field.Tap({0, 1});
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 0}), Type::None);
  EXPECT_EQ(field.Run().TargetCount(Type::Cherry, true), 2);
}

TEST(Dyeing, WithoutWeightsOfItsOwnALevelUsesItsFirstSpawners) {
  LevelFrom level({"colours 2 6", "page", "Bomb"});
  std::set<Type> drawn;
  for (int i = 0; i < 50; ++i) drawn.insert(level.Run().reactions.dye.DrawColour());
  EXPECT_EQ(drawn, (std::set{Type::Deriz2, Type::Deriz6}));
}

}  // namespace
}  // namespace deriz
