// Objects that wait for pieces to fly into them.
#include "deriz/elements/lightning_chain.h"
#include "tests/deriz/elements/yard.h"

namespace deriz {
namespace {

using enum EliminateItemType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

void Break(Yard& yard, EliminateItemType type) {
  yard.Put({0, 8}, type);
  while (yard.TypeAt({0, 8}) == type) yard.Hammer({0, 8});
}

TEST(Jigsaws, TheHeavierIsFilledFirstAndOfEqualOnesTheEarlier) {
  Yard yard("Jigsaw 2",
            "item Jigsaw at 3,0 size 2 2 priority 2  item Jigsaw at 3,3 size 2 2 priority 5"
            "  item Jigsaw at 6,0 size 2 2 priority 2");
  EXPECT_EQ(yard.Count(JigsawListener), 12);
  for (int w = 1; w <= 5; ++w) yard.Put({0, w}, JigsawBox);
  for (int hits = 0; hits < 2; ++hits) yard.Fire({0, 0}, Horizon);  // all at once
  EXPECT_THAT(yard.Objects(), ElementsAre("Jigsaw 6,0 4", "Jigsaw 3,0 3"));
  EXPECT_EQ(yard.Count(JigsawListener), 8);
  EXPECT_EQ(yard.Goal(Jigsaw), 1);
  EXPECT_EQ(yard.Goal(JigsawBox), 7);
}

TEST(Collectors, TakeTheirPiecesBeforeTheGoalDoesAndFold) {
  Yard yard("Deriz3 10", "item Collector at 6,2 collects 3 5 size 3 2", {{{5, 2}, "1"}});
  yard.MatchOnTheFloor(Deriz3);
  EXPECT_THAT(yard.Objects(), ElementsAre("Collector 6,2 2"));
  yard.Fire({0, 2}, Vertical);
  EXPECT_EQ(yard.TypeAt({5, 2}), Deriz1) << "the blanket shields and holds what is under it";

  yard.MatchOnTheFloor(Deriz3);
  EXPECT_THAT(yard.Objects(), IsEmpty());
  EXPECT_EQ(yard.Goal(Deriz3), 9);
  EXPECT_EQ(yard.Count(CollectorPlaceHoder), 0);
  EXPECT_EQ(yard.TypeAt({0, 2}), Deriz1);
}

TEST(Collectors, AFullRocketClearsWhatLiesAhead) {
  struct Case {
    std::string rocket;
    Coord ahead, behind;
  };
  const Case cases[] = {{"CollectRocketRedUp", {8, 5}, {2, 5}},
                        {"CollectRocketRedDown", {2, 5}, {8, 5}},
                        {"CollectRocketRedLeft", {5, 0}, {5, 8}},
                        {"CollectRocketRedRight", {5, 8}, {5, 0}}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.rocket);
    Yard yard("", "item " + c.rocket + " at 5,5 collects 1 3", {{c.ahead, "ObstacleFive"}, {c.behind, "ObstacleOne"}});
    yard.Hit({5, 5});
    EXPECT_THAT(yard.Objects(), ElementsAre(c.rocket + " 5,5 3"));
    yard.MatchOnTheFloor(Deriz1);
    EXPECT_EQ(yard.TypeAt(c.ahead), None);
    EXPECT_EQ(yard.TypeAt(c.behind), ObstacleOne);
    EXPECT_EQ(yard.Count(CollectRocketListener), 0);
  }
}

TEST(Lightning, WantsItsBatteriesAndThenStrikesEveryBlockerAndGoalOnce) {
  Yard yard("ChargeLightning 1, Deriz2 5",
            Block(ChargeLightning) + "collects ChargeLightningBattery 2  " + Block(Bottles, {7, 6}),
            Area({5, 0}, {5, 3}, "ObstacleTwo", {{{0, 7}, "1"}, {{0, 6}, "2"}, {{0, 4}, "3+Jam"}}));
  Break(yard, ChargeLightningBattery);
  yard.Hammer({1, 2});
  EXPECT_THAT(yard.Objects(), ElementsAre("Bottles 7,6 8", "ChargeLightning 2,2 4"));

  yard.Put({0, 8}, ChargeLightningBattery);
  yard.Hit({0, 8});
  yard.Hit({1, 2});  // the battery is still on its way
  yard.Step();
  yard.Settle();
  for (int i = 0; i < 2; ++i) yard.Hammer({1, 2});
  EXPECT_THAT(yard.Objects(), ElementsAre("Bottles 7,6 8", "ChargeLightning 2,2 1"));

  yard.Hammer({1, 2});
  EXPECT_THAT(yard.Objects(), ElementsAre("Bottles 7,6 7"));
  for (int w = 0; w <= 3; ++w) EXPECT_EQ(yard.Cell({5, w}).GetDerizItem()->LifeIndex(), 0);
  EXPECT_EQ(yard.TypeAt({0, 7}), Deriz1);
  EXPECT_EQ(yard.Goal(Deriz2), 4);
  EXPECT_EQ(yard.Count(Jam), 0);
  EXPECT_EQ(yard.Goal(ChargeLightning), 0);
}

TEST(Lightning, RunsFromNeighbourToNeighbourInEachGroup) {
  Yard yard("", Block(ChargeLightning),
            {{{4, 2}, "ObstacleOne"}, {{5, 3}, "ObstacleOne"}, {{6, 4}, "ObstacleOne"}, {{8, 8}, "ObstacleOne"}});
  const EliminateItem& lightning = *yard.Cell({1, 2}).GetDerizItem()->GetItemController();
  const std::vector<LightningWave> waves = PlanLightning(yard.Run(), lightning, lightning.Position());
  ASSERT_THAT(waves, ElementsAre(SizeIs(2), SizeIs(1), SizeIs(1)));
  EXPECT_EQ(waves[2][0].destroyGrid->At(), (Coord{6, 4}));
  EXPECT_EQ(waves[2][0].lightningStartPosition, yard.Cell({5, 3}).Position());
}

TEST(Lightning, BatteriesGoToTheHeavierAndOfEqualOnesToTheHigher) {
  const auto jar = [](Coord at, int priority) {
    return Block(ChargeLightning, at) + "priority " + std::to_string(priority) + " collects ChargeLightningBattery 1 ";
  };
  Yard yard("", jar({2, 0}, 7) + jar({5, 0}, 5) + jar({8, 0}, 5));
  for (int i = 0; i < 2; ++i) Break(yard, ChargeLightningBattery);
  EXPECT_THAT(yard.Objects(), ElementsAre("ChargeLightning 8,0 3", "ChargeLightning 5,0 4", "ChargeLightning 2,0 3"));
}

}  // namespace
}  // namespace deriz
