// How objects react to the hits that their parts take.
#include "deriz/board/level/object_plan.h"
#include "engine/sound/sounds.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;

std::string Name(EliminateItemType type) { return std::string(ItemTypeName(type)); }

// Hits the cell, and lets the board come to rest. True if the hit could be both heard and seen at once.
bool IsAnswered(Yard& yard, Coord at) {
  const auto effectsOnShow = [&] {
    return std::ranges::count_if(yard.Run().effects.root.Children(), &engine::Object::Active);
  };
  bool heard = false;
  const engine::Hold hearing = yard.scene.sounds.played.On([&](auto) { heard = true; });
  const auto before = effectsOnShow();
  yard.Hit(at, Missle);
  const bool answered = heard && effectsOnShow() > before;
  yard.Wait(0.2);
  yard.Settle();
  return answered;
}

TEST(Objects, ReactToEachHitUntilTheyBreakAndCountTheirWorth) {
  struct Case {
    EliminateItemType goal;
    std::string drawing;
    std::vector<Coord> cells;  // hammered in turn
    int hits, counted;
    Yard::Words words = {};
  };
  const std::vector<Coord> four = {{1, 2}, {1, 3}, {2, 2}, {2, 3}};
  const Case cases[] = {
      {Bottles, Block(Bottles), four, 8, 8},
      {HardBottles, Block(HardBottles), four, 4, 4},
      {Icecream, Block(Icecream), four, 6, 6},
      {WhackAMole, Block(WhackAMole), four, 4, 4},
      {Coke, Block(Coke), four, 7, 6},
      {Bulb, Block(Bulb), four, 6, 6},
      {ChickenTarget, Block(ChickenTarget), four, 15, 1},
      {Slots, Block(Slots), four, 4, 1},
      {UFO, Block(UFO), four, 5, 1},
      {IceGenerator, Block(IceGenerator), four, 5, 1},
      {BearGenerator, Block(BearGenerator), four, 5, 1},
      {ChargeLightning, Block(ChargeLightning) + "collects ChargeLightningBattery 0", four, 3, 1},
      {Linker, "item Linker at 2,2 parts LinkListener2 2,2-4", {{2, 2}, {2, 3}, {2, 4}}, 3, 3},
      {WaferBiscuits, "item WaferBiscuits at 2,2 parts WaferBiscuitsListener 2,2-4", {{2, 2}, {2, 3}}, 3, 3},
      {Fragstone, "item Fragstone at 2,2 size 2 2", four, 8, 1},
      {Letter, "item Letter2x1 at 2,2", {{2, 2}, {2, 3}}, 4, 1, Area({2, 2}, {2, 3}, "UnderGrass2")},
      {CandyStripeSoft, "item CandyStripeSoftRight at 2,2 lives 3", {{2, 2}}, 3, 1},
      {CandyStripeHard, "item CandyStripeHardRight at 2,2 lives 2", {{2, 2}}, 2, 1},
      {Train, "item Train at 2,2 path 2,3-4 3,4", {{3, 4}}, 3, 1},
      {Magnet, "item Magnet at 2,2 path 2,3-5", {{2, 2}, {2, 5}}, 2, 2},
      {MilkConveyer, "item MilkConveyer at 2,2 path 2,3-4", {{2, 2}, {2, 3}, {2, 4}}, 6, 3},
      {Grass, "item GrassGenerator at 2,2 arm right 2,3-4 arm up 3,2", {{2, 2}}, 3, 3},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.drawing);
    Yard yard(Name(c.goal) + " 20", c.drawing, c.words);
    int hits = 0;
    for (; !yard.Objects().empty() && hits < 20; ++hits) {
      const Coord at = c.cells[hits % c.cells.size()];
      EXPECT_TRUE(IsAnswered(yard, at)) << "hit " << hits;
    }
    EXPECT_EQ(hits, c.hits);
    EXPECT_EQ(20 - yard.Goal(c.goal), c.counted);
    for (const EliminateGrid* cell : yard.Run().Page().AllGrids()) {
      const EliminateItem* piece = cell->GetDerizItem();
      EXPECT_TRUE(!piece || piece->EnableSwitch()) << "a part is left behind";
    }
  }
}

TEST(Objects, ABlastCountsOnceOrInEveryCellDependingOnTheObject) {
  const std::pair<EliminateItemType, std::string> cases[] = {
      {Bottles, "Bottles 2,2 4"}, {ChickenTarget, "ChickenTarget 2,2 11"}, {Bulb, "Bulb 2,2 5"}, {Coke, "Coke 2,2 6"}};
  for (const auto& [type, left] : cases) {
    Yard yard("", Block(type));
    yard.Fire({0, 2}, Bomb);
    EXPECT_THAT(yard.Objects(), ElementsAre(left));
  }
}

TEST(Objects, ReactOnlyToMatchesThatCanBreakThem) {
  struct Case {
    std::string drawing;
    int hammered;  // before the match
    EliminateItemType colour;
    int taken;
  };
  const Case cases[] = {
      {Block(Bottles), 0, Deriz1, 1},
      {Block(HardBottles), 0, Deriz1, 0},
      {Block(Coke), 0, Deriz1, 0},
      {Block(Coke), 1, Deriz1, 1},
      {Block(ChickenTarget), 9, Deriz1, 1},
      {Block(ChickenTarget), 10, Deriz1, 0},
      {Block(Icecream) + "scoops 2 3 3 3 3 3", 0, Deriz2, 1},
      {Block(Icecream) + "scoops 2 3 3 3 3 3", 1, Deriz2, 0},
      {Block(Bulb) + "cycle 6 2", 0, Deriz6, 1},
      {Block(Bulb) + "cycle 6 2", 0, Deriz2, 0},
      {Block(Bulb) + "bits", 0, Deriz1, 1},
      {"item CandyStripeSoftUp at 1,2 lives 3", 0, Deriz1, 1},
      {"item CandyStripeHardUp at 1,2 lives 3", 0, Deriz1, 0},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.drawing + " after " + std::to_string(c.hammered));
    Yard yard("", c.drawing);
    for (int i = 0; i < c.hammered; ++i) yard.Hammer({1, 2});
    const EliminateItem& object = *yard.Cell({1, 2}).GetDerizItem()->GetItemController();
    const int before = object.BroadLifeCount();
    yard.MatchOnTheFloor(c.colour);
    EXPECT_EQ(before - object.BroadLifeCount(), c.taken);
  }
}

TEST(Objects, ABulbChangesItsColourOnceAMove) {
  Yard yard("Bulb 6", Block(Bulb) + "cycle 1 3 4");
  for (const EliminateItemType colour : {Deriz1, Deriz3, Deriz4, Deriz1}) {
    yard.MatchOnTheFloor(colour);
    yard.Wait(0.5);
  }
  EXPECT_EQ(yard.Goal(Bulb), 2);
}

TEST(Objects, OneMoleComesBackAfterEachQuietMove) {
  Yard yard("WhackAMole 4", Block(WhackAMole));
  yard.Hammer({1, 2});
  yard.MatchOnTheFloor(Deriz1);
  for (const int moles : {2, 3, 4, 4}) {
    EXPECT_EQ(yard.Goal(WhackAMole), moles);
    EXPECT_THAT(yard.Objects(), ElementsAre("WhackAMole 2,2 " + std::to_string(moles)));
    yard.QuietMove();
  }
}

TEST(Objects, ATrainQueuesItsHitsAndMovesOnceForEachReaction) {
  Yard yard("Train 1", "item Train at 2,2 path 2,3-6");
  for (const Coord at : {Coord{2, 2}, Coord{2, 3}, Coord{2, 6}}) yard.Hit(at);
  yard.Step();
  yard.Settle();
  EXPECT_THAT(yard.Objects(), ElementsAre("Train 2,5 1"));
  EXPECT_EQ(yard.Goal(Train), 1);
  yard.Hammer({2, 5});
  EXPECT_EQ(yard.Goal(Train), 0);

  Yard blasted("", "item Train at 1,2 path 1,3-6");
  blasted.Fire({0, 3}, Bomb);
  EXPECT_THAT(blasted.Objects(), ElementsAre("Train 1,3 3"));
}

TEST(Objects, AMagnetTakesHitsOnlyAtItsHeads) {
  Yard yard("", "item Magnet at 2,1 path 2,2-6");
  yard.Hammer({2, 3});
  EXPECT_THAT(yard.Objects(), ElementsAre("Magnet 2,1 4"));
  yard.Hammer({2, 6});
  EXPECT_THAT(yard.Objects(), ElementsAre("Magnet 2,1 3"));
  EXPECT_EQ(yard.TypeAt({2, 6}), None);
}

TEST(Objects, ABlastTakesOnePieceOfEachArm) {
  Yard yard("", "item GrassGenerator at 3,4 arm left 3,3-1 arm down 2-1,4 arm up 4-5,4");
  yard.Fire({0, 2}, Bomb);  // only the lower arm
  EXPECT_THAT(yard.Objects(), ElementsAre("GrassGenerator 3,4 6"));
  yard.Hammer({3, 4});  // the seedling gives up its upper arm first
  EXPECT_EQ(yard.TypeAt({5, 4}), None);
  EXPECT_EQ(yard.Count(GrassGeneratorListener), 6);
}

TEST(Objects, SlotsFillInMovesThatFollowEachOther) {
  Yard yard("Slots 1", Block(Slots) + "prizes Bomb Missle");
  yard.MatchOnTheFloor(Deriz1);
  EXPECT_EQ(yard.TimesHeard(EliminateSoundType::SlotsCoverDestroy), 0);
  yard.Fire({0, 2}, Bomb);
  EXPECT_EQ(yard.TimesHeard(EliminateSoundType::SlotsCoverDestroy), 1);

  yard.MatchOnTheFloor(Deriz1);
  yard.MatchOnTheFloor(Deriz1);
  yard.QuietMove();
  yard.MatchOnTheFloor(Deriz1);
  yard.MatchOnTheFloor(Deriz1);
  EXPECT_EQ(yard.Goal(Slots), 1);
  yard.MatchOnTheFloor(Deriz1);
  EXPECT_EQ(yard.Goal(Slots), 0);
  EXPECT_EQ(yard.Count(Missle), 3);
}

// Each of these has something to finish after the board has come to rest.
TEST(Objects, ALastMoveThatMeetsTheGoalIsNotALoss) {
  struct Case {
    std::string goal, drawing;
    int hammered;
  };
  const Case cases[] = {
      {"Slots 1", Block(Slots), 3},
      {"CandyStripeSoft 1", "item CandyStripeSoftUp at 1,2 lives 1", 0},
      {"Grass 3", "item GrassGenerator at 1,2 arm up 2,2", 0},
      {"Grass 9", "item GrassPackHorizon1 at 1,2 parts GrassPackListener 1,2", 0},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.drawing);
    Yard yard(c.goal, c.drawing);
    yard.Run().FreshTarget(Chicken, -99, false);
    for (int i = 0; i < c.hammered; ++i) yard.Hammer({1, 2});
    yard.game.AddSteps(1 - yard.game.GetInteractionLeftCount(), true);
    yard.MatchOnTheFloor(Deriz1);
    EXPECT_THAT(yard.told, testing::Contains("BonusTime"));
    EXPECT_THAT(yard.told, testing::Not(testing::Contains(testing::StartsWith("Losed"))));
  }
}

TEST(Objects, AFlyingSaucerHitsEveryCellOnce) {
  Yard yard("", Block(UFO), {{{8, 8}, "ObstacleTwo"}, {{0, 0}, "1"}});
  for (int i = 0; i < 5; ++i) yard.Hammer({1, 2});
  EXPECT_EQ(yard.Cell({8, 8}).GetDerizItem()->LifeIndex(), 0);
  EXPECT_EQ(yard.TypeAt({0, 0}), None);
}

TEST(Objects, MissilesGoWhereAHitOnThemStillCounts) {
  struct Case {
    std::string goals, drawing;
    int hammered;  // at 2,2
    std::vector<Coord> worthIt;
    int missiles;  // how many go there before one goes to the next best cell
    Yard::Words words = {};
  };
  const std::vector<Coord> four = {{1, 2}, {1, 3}, {2, 2}, {2, 3}};
  const std::string penguin = Block(Penguin) + "exit 0,2-3";
  const Yard::Words crates = Area({0, 2}, {0, 3}, "ObstacleOne");
  const Case cases[] = {
      {"UFO 1", Block(UFO), 3, four, 2},
      {"Linker 3", "item Linker at 2,2 parts LinkListener2 2,2-4", 1, {{2, 3}, {2, 4}}, 2},
      {"Magnet 2", "item Magnet at 2,2 path 2,3-6", 1, {{2, 3}, {2, 6}}, 2},
      {"ChargeLightning 1", Block(ChargeLightning) + "collects ChargeLightningBattery 1", 0, {}, 0},
      {"Penguin 1", penguin, 1, {{0, 2}, {0, 3}}, 2, crates},
  };
  for (Case c : cases) {
    SCOPED_TRACE(c.drawing);
    c.words[{8, 8}] = "Cookie1";  // the next best
    Yard yard(c.goals, c.drawing, c.words);
    for (int i = 0; i < c.hammered; ++i) yard.Hammer({2, 2});
    const auto launch = [&] {
      int score = 0;
      EliminateGrid* target = yard.Run().rules.FindMostDestroyGrid(true, score, Missle);
      target->MissleLock(true, true);
      return target->At();
    };
    for (int i = 0; i < c.missiles; ++i) EXPECT_THAT(c.worthIt, testing::Contains(launch()));
    EXPECT_EQ(launch(), (Coord{0, 8}));
  }
}

TEST(Objects, PiecesGiveWayToPartsWhereverTheirRecordsStand) {
  Yard yard("Cookie2 5", "item CandyStripeSoftRight at 0,0 lives 2  item Magnet at 0,4 path 0,5-6",
            {{{0, 1}, "Cookie1"}, {{0, 2}, "?"}, {{0, 5}, "JamJar"}});
  EXPECT_EQ(yard.Count(CandyStripeSoftListener), 3);
  EXPECT_EQ(yard.Count(MagnetListener), 3);
  EXPECT_EQ(yard.Goal(Cookie2), 5);
  EXPECT_EQ(yard.Count(Jam), 0);
}

TEST(Objects, OneThatOverlapsAnotherIsLeftOut) {
  Yard yard("", Block(Bottles) + Block(Coke, {2, 3}) + Block(UFO, {6, 6}) + "item ConveyerBelt at 5,5 path 5,6");
  EXPECT_THAT(yard.Objects(), ElementsAre("Bottles 2,2 8"));
}

// A level text may name any type in a cell, also an object without parts or a part without its object.
TEST(Objects, EveryDefinedTypeCanStandAloneInACell) {
  for (int number = ToInt(Grass); number < kItemTypeCount; ++number) {
    const auto type = static_cast<EliminateItemType>(number);
    if (!FindDefinition(type)) continue;
    SCOPED_TRACE(Name(type));
    Yard yard("", "");
    yard.Put({1, 2}, type);
    yard.MatchOnTheFloor(Deriz1);
    yard.Fire({0, 3}, Bomb);
    if (type == SlotsListener || type == MagnetListener || type == ChargeLightningListener) {
      EXPECT_FALSE(yard.Cell({1, 2}).GetDerizItem()->EnableDestroy(All));
    }
  }
}

}  // namespace
}  // namespace deriz
