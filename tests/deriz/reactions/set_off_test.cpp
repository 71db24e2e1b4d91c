// Special pieces that the player didn't fire.
#include "tests/deriz/reactions/crate_field.h"

namespace deriz {
namespace {

TEST(SpecialPieces, OneThatABoosterSetsOffFiresOnceAndCountsOnce) {
  const std::tuple<std::string, std::string, int> cases[] = {
      {"#H#", "Horizon", 2}, {"#V#", "Vertical", 0}, {"#B#", "Bomb", 2}, {"#M#", "Missle", 3}, {"#E#", "Exchange", 0}};
  for (const auto& [row, goal, damage] : cases) {
    CrateField field({.rows = {row}, .head = "goals Prop 5, " + goal + " 5"});
    field.Use(PropType::Hammer, {0, 1});
    field.Settle();
    EXPECT_EQ(field.TotalDamage(), damage) << goal;
    EXPECT_EQ(field.game.GetCurrentTargetCount(), 8) << goal;
  }
}

TEST(SpecialPieces, OneThatMayNotBeTappedDoesNotKeepADeadBoardFromBeingShuffled) {
  const LevelFrom level({"Bomb . 1 2 3", ". . 2 3 1", "notap 2"});
  EXPECT_GE(level.TimesHeard(EliminateSoundType::Refresh), 1);
}

}  // namespace
}  // namespace deriz
