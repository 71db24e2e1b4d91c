#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

using enum EliminateDirection;
using Type = EliminateItemType;

const std::map<char, std::string> kCookies = {{'c', "Cookie1"}};

std::vector<Coord> Aims(const CrateField& field) {
  std::vector<Coord> aims;
  for (const EliminateGrid* cell : field.Run().Page().AllGrids())
    aims.insert(aims.end(), cell->MissleLockCount(), cell->At());
  return aims;
}

int RingsShown(const CrateField& field) {
  return static_cast<int>(std::ranges::count_if(field.Run().effects.root.Children(), [](const engine::Object* effect) {
    return effect->Active() && effect->Name() == "ef_misst";
  }));
}

TEST(Missiles, OneHitsItsNeighboursAndThenTheGoal) {
  CrateField field({{"######", "#M####", "#####c"}, kCookies, "goals Cookie1 2"});
  field.Tap({1, 1});
  EXPECT_EQ(Aims(field), (std::vector<Coord>{{0, 5}}));
  field.Settle();
  EXPECT_EQ(field.Damage(), (Lines{"010000", "1_1000", "01000_"}));
  EXPECT_EQ(field.Run().TargetCount(Type::Cookie1, true), 1);
  EXPECT_TRUE(Aims(field).empty());
}

TEST(Missiles, OneThatStartsOnGrassFliesToABareCell) {
  CrateField field({{"ggggg1", "gggggg", "Mggggg"}, {{'M', "Missle+Grass"}, {'g', "2+Grass"}}, "goals Grass 9"});
  field.Tap({0, 0});
  EXPECT_EQ(Aims(field), (std::vector<Coord>{{2, 5}}));
}

TEST(Missiles, ThreeFlyToThreeGoals) {
  CrateField field({{"MM##c#c#c"}, kCookies, "goals Cookie1 4"});
  field.Swap({0, 0}, Right);
  field.Settle();
  EXPECT_EQ(field.Run().TargetCount(Type::Cookie1, true), 1);
  EXPECT_EQ(field.Score(), 180);
}

TEST(Missiles, WhatOneCarriesGoesOffAtItsTarget) {
  const struct {
    Lines rows;
    Lines damage;
  } cases[] = {
      {{"#c#c", "####", "####", "HM##"}, {"1_1_", "0000", "0100", "__10"}},
      {{"###c", "####", "###c", "VM##"}, {"000_", "0001", "010_", "__11"}},
      {{".....ccc", "BM...c#c"}, {"________", "______1_"}},
  };
  for (const auto& [rows, damage] : cases) {
    CrateField field({rows, kCookies, "goals Cookie1 9"});
    field.Swap({0, 0}, Right);
    field.Settle();
    EXPECT_EQ(field.Damage(), damage) << rows.back();
    EXPECT_EQ(field.Score(), 180);
  }
}

TEST(Missiles, OneTurnsWhenItsTargetHasGone) {
  CrateField field({{"M###c#c"}, kCookies, "goals Cookie1 3"});
  field.Fire({0, 0});
  field.Step();
  EXPECT_EQ(RingsShown(field), 1);
  field.React().removal.Vacate(field.Cell(Aims(field).at(0)), kNoReaction);
  field.Wait(0.2);
  EXPECT_EQ(RingsShown(field), 0) << "the ring is round an empty cell";
  field.Settle();
  EXPECT_EQ(field.Run().TargetCount(Type::Cookie1, true), 1);
  EXPECT_TRUE(Aims(field).empty());
  EXPECT_EQ(RingsShown(field), 0);
}

TEST(Missiles, ASpecialPieceAtTheTargetFires) {
  CrateField field({{"#H#"}});
  field.React().missiles.OnOneMissleFlyComplete(field.Cell({0, 1}), {}, false);
  field.Settle();
  EXPECT_EQ(field.Damage(), Lines{"1_1"});
  EXPECT_EQ(field.Score(), 60);
}

TEST(Missiles, TheMoveEndsEvenWithNothingToFlyAt) {
  CrateField field({{"MM"}});
  field.Swap({0, 0}, Right);
  field.Settle();
  EXPECT_THAT(field.told, testing::Contains("InteractionDone"));
  EXPECT_TRUE(Aims(field).empty());
}

TEST(Missiles, ARocketSendsThreeOneAfterAnother) {
  CrateField field({{"Hr..", "####", "c#cc"}, {{'c', "Cookie1"}, {'r', "Rocket:1"}}, "goals Cookie1 4"});
  field.React().hits.DestroyOneGridOneLife(field.Cell({2, 1}), Type::Missle, 1, false);
  for (const double arrival : {0.8, 0.08, 0.08}) {
    const size_t flying = Aims(field).size();
    EXPECT_NEAR(field.StepUntil([&] { return Aims(field).size() < flying; }), arrival, 0.02);
  }
  field.Settle();
  EXPECT_EQ(field.Run().TargetCount(Type::Cookie1, true), 1);
}

TEST(Missiles, ClosingTheLevelInFlightIsHarmless) {
  CrateField field({{"M###c"}, kCookies, "goals Cookie1 3"});
  field.Tap({0, 0});
  field.Wait(0.4);
  field.Show({"Bomb 1"});
  field.Settle();
  EXPECT_EQ(field.TypeAt({0, 1}), Type::Deriz1);
}

}  // namespace
}  // namespace deriz
