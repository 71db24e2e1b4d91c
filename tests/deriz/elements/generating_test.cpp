// What spreads over the board, and what sends pieces onto it.
#include "engine/draw/sprite.h"
#include "engine/motion/skeleton.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;

TEST(Spreading, WallsStopAVirusButNotPlasticine) {
  const std::string walls = "wall up 0,4  wall left 0,4  wall right 0,4";
  const auto with = [](const char* blocker) { return Yard::Words{{{0, 3}, "1"}, {{0, 4}, blocker}, {{0, 5}, "2"}}; };
  Yard virus("Virus 1", walls, with("Virus")), plasticine("Plasticine 1", walls, with("Plasticine"));
  for (int moves = 1; moves <= 3; ++moves) {
    virus.QuietMove();
    plasticine.QuietMove();
    EXPECT_EQ(virus.Count(Virus), 1);
    EXPECT_EQ(plasticine.Count(Plasticine), 1 + moves);
    EXPECT_EQ(plasticine.Goal(Plasticine), 1 + moves);
  }
}

TEST(Spreading, AVirusTakesOnlyColoursAndRestsAfterAMoveThatHitOne) {
  Yard yard("Virus 2, Deriz5 5", "", {{{1, 1}, "Virus"}, {{0, 6}, "Bomb"}, {{0, 7}, "Virus"}, {{0, 8}, "5"}});
  yard.MatchOnTheFloor(Deriz1);
  EXPECT_EQ(yard.Goal(Virus), 1);
  yard.QuietMove();
  yard.QuietMove();
  EXPECT_EQ(yard.TypeAt({0, 6}), Bomb);
  EXPECT_EQ(yard.TypeAt({0, 8}), Virus);
  EXPECT_EQ(yard.Goal(Virus), 2);
  EXPECT_EQ(yard.Goal(Deriz5), 4);
}

TEST(Spreading, JarsAndGeneratorsLayTheirCoversAndRaiseTheGoal) {
  struct Case {
    EliminateItemType cover;
    std::string drawing;
    Yard::Words words;
    int hits, laid;
  };
  const Case cases[] = {
      {Jam, "", {{{2, 2}, "JamJar"}}, 2, 9},
      {Jam, "", {{{2, 2}, "JamJar"}, {{2, 3}, "PiggyBank"}, {{1, 1}, "."}}, 2, 7},
      {UnderGrass2, Block(IceGenerator), {}, 5, 16},
      {CoverGrass, Block(Bottles, {3, 3}), {{{2, 2}, "CloudGenerator"}}, 3, 7},
  };
  for (const Case& c : cases) {
    Yard yard(std::string(ItemTypeName(c.cover)) + " 1", c.drawing, c.words);
    for (int i = 0; i < c.hits; ++i) yard.Hammer({2, 2});
    EXPECT_EQ(yard.Count(c.cover), c.laid) << ItemTypeName(c.cover);
    EXPECT_EQ(yard.Goal(c.cover), 1 + c.laid);
  }
}

TEST(Spreading, AGrassPackUnrollsFromEdgeToEdge) {
  Yard yard("Grass 50", "item GrassPackHorizon2 at 4,5 parts GrassPackListener 4,5-6", {{{6, 5}, "."}});
  for (int i = 0; i < 2; ++i) yard.Hammer({4, 5});
  EXPECT_EQ(yard.Goal(Grass), 50 - 17);
  EXPECT_TRUE(yard.Cell({4, 5}).ExistGrass() && yard.Cell({8, 5}).ExistGrass() && yard.Cell({0, 6}).ExistGrass());
}

TEST(Generation, BoxesEndAsFourPiecesWhateverRoomThereIs) {
  for (const auto& [box, piece] : {std::pair(FishBiscuitBox, FishBiscuit), std::pair(Diaper6, Diaper1)}) {
    for (uint64_t seed = 1; seed <= 6; ++seed) {
      SCOPED_TRACE(seed);
      // With odd seeds the only free cells are those of the box itself.
      const Yard::Words words = seed % 2 ? Area({0, 0}, {8, 8}, "PlaceHolder") : Yard::Words{};
      Yard yard(std::string(ItemTypeName(piece)) + " 9", Block(box, {1, 2}), words, "", seed);
      for (int w = 0; w < 4; ++w) yard.Put({11, w}, PlaceHolder);
      for (int hits = 0; !yard.Objects().empty() && hits < 20; ++hits) {
        const auto& cells = yard.Run().Page().AllGrids();
        yard.Hammer((*std::ranges::find_if(cells, [](const EliminateGrid* cell) {
                      return cell->GetDerizItem() && cell->GetDerizItem()->GetItemController();
                    }))->At());
      }
      EXPECT_EQ(yard.Count(piece) + 9 - yard.Goal(piece), 4);
    }
  }
}

TEST(Generation, AHalfWithoutTwoCellsIsReplacedOrCounted) {
  Yard yard("Diaper1 9", Block(Diaper4, {1, 2}) + "wall up 0,2-3", Area({0, 0}, {8, 8}, "PlaceHolder"));
  yard.Hammer({0, 2});
  EXPECT_THAT(yard.Objects(), IsEmpty());
  EXPECT_EQ(yard.Goal(Diaper1), 8);
}

TEST(Generation, GeneratorsGiveThreeAtATimeAndCloseWhenThereAreEnough) {
  Yard bucket("Popsicle 1", "", {{{2, 2}, "PopsicleBucket"}});
  for (int i = 0; i < 3; ++i) bucket.Hammer({2, 2});
  EXPECT_EQ(bucket.Count(Popsicle), 3);
  EXPECT_FALSE(bucket.Cell({2, 2}).GetDerizItem()->EnableDestroy(All));

  Yard daisies("Deriz6 1", "item Collector at 8,7 collects 6 3", {{{2, 2}, "Generator3"}});
  daisies.Hammer({2, 2});
  EXPECT_TRUE(daisies.Cell({2, 2}).GetDerizItem()->EnableDestroy(All));
  daisies.Hammer({2, 2});
  EXPECT_FALSE(daisies.Cell({2, 2}).GetDerizItem()->EnableDestroy(All));
}

TEST(Generation, PiecesThatFindNoCellAreCountedAtOnce) {
  Yard yard("DoughNut 3, Cookie2 3", Block(BearGenerator),
            Area({0, 0}, {8, 8}, "PlaceHolder", {{{8, 8}, "CookieBox"}, {{0, 0}, "1"}}));
  for (int w = 0; w < 4; ++w) yard.Put({11, w}, PlaceHolder);
  for (int i = 0; i < 5; ++i) yard.Hammer({2, 2});
  EXPECT_EQ(yard.TypeAt({0, 0}), DoughNut);
  EXPECT_EQ(yard.Goal(DoughNut), 1);
  for (int i = 0; i < 3; ++i) yard.Hammer({8, 8});
  EXPECT_EQ(yard.Count(Cookie2), 3) << "the hamper's cells are free now";
}

TEST(Generation, AThrownDoughnutKeepsItsIcing) {
  Yard yard("DoughNut 3", Block(BearGenerator));
  for (int i = 0; i < 5; ++i) yard.Hammer({2, 2});
  EXPECT_EQ(yard.Count(DoughNut), 3);
  for (const EliminateGrid* cell : yard.Run().Page().AllGrids()) {
    const EliminateItem* piece = cell->GetDerizItem();
    if (!piece || piece->GetItemType() != DoughNut) continue;
    EXPECT_EQ(piece->object.Find("wave/show/bear")->Get<engine::Skeleton>()->Skin(), "strawberry") << "as in flight";
  }
}

TEST(Generation, ARecordFillsTheCellAndThrowsTheRest) {
  Yard yard("", "", {{{0, 4}, "MysteryBag1"}}, "generates MysteryBag1 here Acorn:1 always Coin Coin some 2 Shell:1");
  yard.Hammer({0, 4});
  EXPECT_EQ(yard.TypeAt({0, 4}), Acorn);
  EXPECT_EQ(yard.Count(Coin), 2);
  EXPECT_EQ(yard.Count(Shell), 2);
}

TEST(Generation, AThrownAcornFliesInItsShell) {
  Yard yard("", "", {{{0, 4}, "MysteryBag1"}}, "generates MysteryBag1 always Acorn");
  yard.Hit({0, 4});
  yard.Step(10);
  EXPECT_TRUE(std::ranges::any_of(yard.Run().effects.root.Children(), [](const engine::Object* effect) {
    const engine::Object* body = effect->Find("show");
    const auto* sprite = body ? body->Get<engine::Sprite>() : nullptr;
    return sprite && sprite->PictureName() == "pieces/Acorn_1";
  }));
}

TEST(Generation, ASourceWithEndlessLivesStaysInItsCell) {
  Yard yard("Popcorn 9, Deriz1 9", "", {{{0, 4}, "Popcorn"}}, "generates Popcorn here 1:1");
  yard.Hammer({0, 4});
  EXPECT_EQ(yard.TypeAt({0, 4}), Popcorn);
  EXPECT_EQ(yard.Goal(Popcorn), 8);
  EXPECT_EQ(yard.Goal(Deriz1), 8);
}

TEST(Generation, ThePathOfADoughnutIsSparedLongest) {
  Yard yard("", "", {{{2, 4}, "DoughNut"}, {{1, 4}, "1"}, {{0, 4}, "2"}});
  Generation::CellList cells = yard.Run().reactions.generation.FreeCells();
  yard.Run().reactions.generation.SortGenerateGrids(cells);
  EXPECT_EQ(cells.back()->At(), (Coord{1, 4}));
  EXPECT_EQ(cells[cells.size() - 2]->At(), (Coord{0, 4}));
}

TEST(Generation, AMagicBottleSendsThreeDrops) {
  Yard yard("ObstacleFive 9", "", Area({8, 0}, {8, 8}, "ObstacleOne", {{{0, 4}, "MagicBottle"}}));
  for (int i = 0; i < 2; ++i) yard.Hammer({0, 4});
  EXPECT_EQ(yard.Goal(ObstacleFive), 6);
}

TEST(Bubbles, ChangeTheirColourAfterEachLaterMoveAndCountWhenTheyPop) {
  Yard yard("BubbleMachine 5", "", {{{1, 2}, "BubbleMachine"}, {{0, 8}, "1"}}, "dyerates 1 1 0 0 0 0");
  yard.MatchOnTheFloor(Deriz6);
  yard.MatchOnTheFloor(Deriz6);
  ASSERT_TRUE(yard.Cell({0, 8}).GetDerizItem()->ExistBubbleItem());
  for (const EliminateItemType colour : {Deriz1, Deriz2, Deriz1}) {
    EXPECT_EQ(yard.TypeAt({0, 8}), colour);
    yard.QuietMove();
  }

  yard.Cell({0, 8}).GetDerizItem()->SetSwitching(true);
  yard.Run().Page().SpreadOneInteractionDoneEvent();
  EXPECT_EQ(yard.TypeAt({0, 8}), Deriz2) << "a busy piece keeps its colour";
  yard.Cell({0, 8}).GetDerizItem()->SetSwitching(false);

  yard.Hammer({0, 8});
  EXPECT_EQ(yard.Goal(BubbleMachine), 4);
  EXPECT_EQ(yard.Run().Page().GetItemCount(Deriz1) + yard.Run().Page().GetItemCount(Deriz2), 0);
}

TEST(Bubbles, ABlastThatIsOnItsWayTakesBothPiecesAlthoughABeltHasMovedOne) {
  Yard yard("", "item ConveyerBelt at 0,7 path 0,8", {{{4, 4}, "BubbleMachine"}, {{0, 0}, "Horizon"}, {{0, 8}, "1"}},
            "dyerates 1 1 0 0 0 0");
  for (int i = 0; i < 2; ++i) yard.Hammer({4, 4});
  yard.QuietMove();
  ASSERT_TRUE(yard.Cell({0, 7}).GetDerizItem()->ExistBubbleItem());
  yard.Tap({0, 0});
  yard.BeginQuietMove();
  yard.Settle();
  EXPECT_EQ(yard.TypeAt({0, 7}), None);
  EXPECT_EQ(yard.TypeAt({0, 8}), None);
}

TEST(Bubbles, CountWhenTheirPiecesBecomeASpecialOne) {
  Yard yard("BubbleMachine 5", "", {{{2, 2}, "BubbleMachine"}, {{0, 8}, "1"}});
  for (int i = 0; i < 2; ++i) yard.Hammer({2, 2});
  ASSERT_TRUE(yard.Cell({0, 8}).GetDerizItem()->ExistBubbleItem());
  const EliminateItemType colour = yard.TypeAt({0, 8});
  for (const Coord at : {Coord{0, 5}, {0, 6}, {1, 7}}) yard.Put(at, colour);
  yard.Put({0, 7}, DoughNut);
  yard.Swap({1, 7}, EliminateDirection::Down);
  yard.Settle();
  EXPECT_EQ(yard.TypeAt({0, 7}), Vertical);
  EXPECT_EQ(yard.Goal(BubbleMachine), 4);
}

TEST(Bubbles, HideTheNextColourOfTheLevelInPlaceOfTheirOwn) {
  Yard yard("", "", {}, "dyerates 0 1000 0 1 1 0");
  Dyeing& dye = yard.Run().reactions.dye;
  for (int i = 0; i < 20; ++i) EXPECT_EQ(dye.DrawColourOtherThan(Deriz2), Deriz4);
  EXPECT_EQ(Yard("", "", {}, "dyerates 0 1 0 0 0 0").Run().reactions.dye.DrawColourOtherThan(Deriz2), Deriz2);
}

TEST(Bubbles, ANewColourMatchesOnARestingBoardAndMayWinWithTheLastMove) {
  // Only the third piece isn't locked, so the bubble goes there.
  Yard yard("Deriz2 1", "", {{{2, 2}, "BubbleMachine"}, {{0, 6}, "2+Locker1"}, {{0, 7}, "2+Locker1"}, {{0, 8}, "1"}},
            "dyerates 0 1 0 0 0 0");
  for (int i = 0; i < 2; ++i) yard.Hammer({2, 2});
  yard.QuietMove();
  ASSERT_EQ(yard.TypeAt({0, 8}), Deriz1);

  yard.Run().FreshTarget(Chicken, -99, false);
  yard.game.AddSteps(1 - yard.game.GetInteractionLeftCount(), true);
  yard.told.clear();
  yard.QuietMove();
  EXPECT_THAT(yard.told, ElementsAre("InteractionDone", "BonusTime", "Winned 0"));
}

TEST(Fish, FleeToAnEmptyBowlAndAreCaughtInTheLast) {
  Yard yard("Fish 1", "", {{{2, 2}, "FishBowlWithFish1"}, {{2, 3}, "FishBowlEmpty2"}});
  yard.Hammer({2, 2});
  yard.Hammer({2, 3});
  EXPECT_EQ(yard.Goal(Fish), 1);
  yard.Hammer({2, 3});
  EXPECT_EQ(yard.Goal(Fish), 0);

  Yard hurried("Fish 1", "", {{{2, 2}, "FishBowlWithFish1"}, {{2, 3}, "FishBowlEmpty1"}, {{2, 4}, "FishBowlEmpty1"}});
  hurried.Hit({2, 2});
  hurried.Hit({2, 3});  // before the fish is in it
  hurried.Step();
  hurried.Settle();
  EXPECT_EQ(hurried.Goal(Fish), 0);
}

}  // namespace
}  // namespace deriz
