#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Type = EliminateItemType;

int OnBoard(const CrateField& field, Type type) { return field.Run().Page().GetItemCount(type); }

TEST(ColourBall, ClearsItsPartnersColourTogetherOnceTheLastBeamHasLanded) {
  CrateField field({{"1#1#2#1", "#######", "E1#2#2#"}});
  field.Swap({0, 0}, Right);
  field.StepUntil([&] { return OnBoard(field, Type::Exchange) == 0; });

  // Three gaps between four beams, and the last one's flight.
  const int steps = field.StepsUntilHit({2, 2});
  EXPECT_EQ(steps, 3 * 4 + 20);
  for (const Coord at : {Coord{2, 0}, {2, 6}, {0, 0}}) EXPECT_TRUE(IsGone(field.Cell(at).GetDerizItem()));

  field.Settle();
  EXPECT_EQ(field.Damage(), (Lines{"_1_1_1_", "1010001", "__0_0_0"})) << "each neighbour once";
  EXPECT_EQ(OnBoard(field, Type::Deriz2), 3);
  EXPECT_EQ(field.game.GetExchangeChargeCount(), 4);
  EXPECT_EQ(field.Score(), 90);
}

TEST(ColourBall, AloneItTakesTheCommonestColourAndKeepsItsCellEmptyMeanwhile) {
  CrateField field({{"2.....", "E.1.11"}});
  field.Fire({0, 0});
  field.Wait(0.4);
  EXPECT_EQ(field.TypeAt({1, 0}), Type::Deriz2);
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 0}), Type::Deriz2);
  EXPECT_EQ(field.Removed(), 3);
}

TEST(ColourBall, ABeamStripsACoverAndPassesOverHiddenPieces) {
  CrateField field({{"E.i.g.1"}, {{'i', "1+CoverIce1"}, {'g', "1+CoverGrass"}}});
  field.Tap({0, 0});
  field.Settle();
  EXPECT_EQ(field.Removed(), 1);
  EXPECT_FALSE(field.Cell({0, 2}).GetTopCoverItem());
  EXPECT_TRUE(field.Cell({0, 4}).GetTopCoverItem());
}

TEST(ColourBall, TheFloorBelowAllThatItTakesIsHitOnce) {
  for (const std::string partner : {"Deriz1", "Missle", "Horizon", "Bomb"}) {
    SCOPED_TRACE(partner);
    CrateField field({{"Ep.c"},
                      {{'E', "Exchange+CeramicTile"},
                       {'p', partner + "+CeramicTile"},
                       {'c', partner == "Deriz1" ? "1+CeramicTile" : "1+CoverGrass+CeramicTile"}}});
    field.Swap({0, 0}, Right);
    field.Settle();
    const auto livesOfTile = [&](int w) {
      return field.Cell({0, w}).GetItemInLayer(EliminateLayer::Down3)->BroadLifeCount();
    };
    EXPECT_EQ(livesOfTile(0), 1);
    EXPECT_EQ(livesOfTile(1), 1);
    EXPECT_EQ(livesOfTile(3), partner == "Deriz1" ? 1 : 2);
  }
}

TEST(ColourBall, WithASpecialPieceItsTargetsBecomeThatPieceAndFireOneByOne) {
  for (const char partner : {'M', 'H', 'B'}) {
    SCOPED_TRACE(partner);
    CrateField field({.rows = {"........1", ".........", ".........", "....1....", ".........", ".........",
                               std::string("1......E") + partner},
                      .head = "goals Deriz1 5"});
    const auto specials = [&] {
      return OnBoard(field, Type::Missle) + OnBoard(field, Type::Horizon) + OnBoard(field, Type::Vertical) +
             OnBoard(field, Type::Bomb);
    };
    field.Swap({0, 8}, Left);
    field.StepUntil([&] { return OnBoard(field, Type::Deriz1) == 0; });
    EXPECT_EQ(specials(), 2) << "the first fires as the last beam lands";
    const double gap = field.StepUntil([&] { return specials() < 2; });
    EXPECT_NEAR(gap, partner == 'B' ? 0.03 : 0.06, engine::kStepSeconds);

    field.Settle();
    EXPECT_EQ(specials(), 0);
    EXPECT_EQ(field.Run().TargetCount(Type::Deriz1, true), 2);
    EXPECT_EQ(field.Score(), 2000);
  }
}

TEST(ColourBall, WithARollingPinItMakesBothKinds) {
  CrateField field({{"1#1#1#1#1", "#1#1#1#1#", "EH#1#1#1#"}});
  field.Swap({0, 0}, Right);
  field.StepUntil([&] { return OnBoard(field, Type::Deriz1) == 0; });
  EXPECT_GT(OnBoard(field, Type::Horizon), 0);
  EXPECT_GT(OnBoard(field, Type::Vertical), 0);
}

TEST(ColourBall, TwoAtOnceTakeDifferentColours) {
  CrateField field({{"E.E.11.2"}});
  field.Fire({0, 0});
  field.Fire({0, 2});
  field.Settle();
  EXPECT_EQ(field.Removed(), 3);
}

TEST(ColourBall, OneThatDiesWhileItWaitsFreesItsColour) {
  CrateField field({{"E.E.11.2"}});
  const auto choice = [&] { return field.Run().rules.Combine(field.Cell({0, 2}).GetDerizItem(), nullptr); };
  field.React().Start(field.React().firing.DelayPropReaction(
      field.Run().rules.Combine(field.Cell({0, 0}).GetDerizItem(), nullptr), {.delay = 1}));
  EXPECT_EQ(choice().exchangeTypes[0], Type::Deriz2);
  field.React().removal.ForceDestroyOneItem(field.Cell({0, 0}).GetDerizItem());
  field.Step();
  EXPECT_EQ(choice().exchangeTypes[0], Type::Deriz1);
}

TEST(ColourBall, TheMatchOfItsSwapWaitsForTheBeams) {
  CrateField field({{".1...1", "1E1..2"}});
  field.Swap({1, 1}, Down);
  field.Wait(0.4);
  EXPECT_EQ(field.Removed(), 0);
  field.Settle();
  EXPECT_EQ(field.Removed(), 4);
}

TEST(ColourBall, InSuperModeItTakesTwoColoursAndItsBombsGoOffTwice) {
  CrateField field({{"1#......2", ".........", ".........", "....EB..."}});
  field.game.SetSuperExchangeMode(true);
  field.Swap({0, 4}, Right);
  field.Settle();
  EXPECT_EQ(field.Removed(), 2);
  EXPECT_EQ(field.TotalDamage(), 2);
}

TEST(RuinBall, ChargesAndThenSweepsOutwards) {
  CrateField field({.rows = {"EE#######"}, .tail = "wall up 0,8"});
  field.Swap({0, 1}, Left);
  field.StepUntil([&] { return OnBoard(field, Type::Exchange) == 0; });
  EXPECT_EQ(field.StepsUntilHit({0, 2}), engine::StepsFor(2.4) + engine::StepsFor(2 * 0.038));
  EXPECT_EQ(field.StepsUntilHit({0, 8}), engine::StepsFor(8 * 0.038) - engine::StepsFor(2 * 0.038));
  EXPECT_FALSE(field.Cell({0, 8}).ExistClapBoard(Up));
  EXPECT_EQ(field.game.GetExchangeChargeCount(), 9);
}

TEST(RuinBall, InSuperModeASecondWaveFollowsAfterASecond) {
  CrateField field({{"EE#"}});
  field.game.SetSuperExchangeMode(true);
  field.Swap({0, 1}, Left);
  field.StepsUntilHit({0, 2});
  EXPECT_EQ(field.StepsUntilHit({0, 2}), 60);
  EXPECT_EQ(field.game.GetExchangeChargeCount(), 6);
}

}  // namespace
}  // namespace deriz
