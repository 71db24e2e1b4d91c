#include "tests/deriz/level_from.h"

namespace deriz {
namespace {

using Type = EliminateItemType;

constexpr int kGoal = 900;

// A full board, half of it special pieces and others that react. Its spawners keep making more special pieces.
Lines Minefield(engine::Random& random) {
  constexpr std::string_view kWords[] = {"Missle",       "Horizon",     "Vertical",     "Bomb",          "Exchange",
                                         "Missle",       "Exchange",    "WaterBalloon", "DyeBag",        "Rocket",
                                         "?+CoverIce2",  "?+Grass",     "Step1",        "ObstacleThree", "Cookie2",
                                         "?+CoverGrass", "Bomb+Locker", "Scallop",      "?+Jam"};
  constexpr int kCount = std::size(kWords);
  Lines lines = {engine::Format("moves 99  colours 1 2 3 4  goals Deriz1 {0}, Coke 1", kGoal), "page"};
  for (int h = 0; h < MAX_GRID_HEIGHT; ++h) {
    std::string& row = lines.emplace_back();
    for (int w = 0; w < MAX_GRID_WIDTH; ++w) {
      const int drawn = random.Whole(0, 2 * kCount);
      row += std::string(drawn < kCount ? kWords[drawn] : "?") + " ";
    }
  }
  lines.push_back("wall up 5,2-4  spawner all ?:20 Missle:2 Bomb:1 Horizon:1 Exchange:1");
  return lines;
}

void ExpectNothingLeftBehind(const LevelFrom& level) {
  std::map<Type, int> standing;
  for (const EliminateGrid* cell : level.Run().Page().AllGrids()) {
    EXPECT_EQ(cell->MissleLockCount(), 0);
    for (const EliminateItem* item : cell->GetAllItems()) {
      if (!item) continue;
      ++standing[item->GetOriginItemType()];
      EXPECT_FALSE(item->IsItemBusy());
      EXPECT_EQ(item->GetContainGrid(), cell);
      EXPECT_LT(engine::Distance(item->Position().XY(), cell->Position().XY()), 1e-3);
    }
  }
  for (int type = ToInt(Type::Deriz1); type <= ToInt(Type::Exchange); ++type) {
    EXPECT_EQ(level.Run().Page().GetItemCount(static_cast<Type>(type)), standing[static_cast<Type>(type)]) << type;
  }
  EXPECT_EQ(level.Run().TargetCount(Type::Deriz1, false), kGoal - level.game.GetItemDestroyCount(Type::Deriz1));
}

// Touches come while the board is still busy, so that reactions overlap in every way.
TEST(Reactions, HoweverTheyPileUpTheyLeaveACleanBoardAndCountEveryPieceOnce) {
  for (uint64_t seed = 0; seed < 20 && !HasFailure(); ++seed) {
    SCOPED_TRACE(seed);
    engine::Random random(seed);
    LevelFrom level(Minefield(random), seed);
    level.game.SetSuperExchangeMode(seed % 2 == 1);
    for (int touch = 0; touch < 60; ++touch) {
      const Coord at{random.Whole(1, MAX_GRID_HEIGHT - 1), random.Whole(1, MAX_GRID_WIDTH - 1)};
      level.Swap(at, static_cast<EliminateDirection>(random.Whole(0, 5)));
      level.Step(random.Whole(0, 15));
    }
    level.Settle();
    ExpectNothingLeftBehind(level);
  }
}

}  // namespace
}  // namespace deriz
