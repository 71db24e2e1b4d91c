#include <gmock/gmock.h>

#include "features/collection/collect_stages.h"
#include "features/pass/pass_check_stages.h"
#include "features/pass/sheets.h"

namespace game {
namespace {

using namespace PassStages;

const std::vector<PassCheck::Sheet1> kStages{{1, {}, 0, ""}, {2, {}, 10, ""}, {3, {}, 20, ""}};

TEST(PassStages, ABadgeCountLiesInAStageOrInTheBank) {
  const struct {
    int badge;
    Position position;
    int reached, bankNumber;
  } kCases[] = {
      {0, {1, 0, 10}, 1, 0},
      {9, {1, 9, 10}, 1, 0},
      {10, {2, 0, 20}, 2, 0},
      {30, {kBank, 0, 10, 0}, 3, 100},
      {45, {kBank, 5, 10, 100}, 3, 101},
      {530, {kBank, 10, 10, 5000}, 3, 150},
      {9000, {kBank, 10, 10, 5000}, 3, 600},
  };
  for (const auto& [badge, position, reached, bankNumber] : kCases) {
    EXPECT_EQ(GetStage(kStages, badge), position) << badge;
    EXPECT_EQ(Reached(kStages, badge), reached) << badge;
    EXPECT_EQ(GetCoinObtainStage(kStages, badge), bankNumber) << badge;
  }
  EXPECT_EQ(AllBadgeNum(kStages), 530);
}

TEST(PassStages, AGainIsPlayedStretchByStretch) {
  const struct {
    int badge, gain;
    std::vector<PassCheckProgressBar> segments;
  } kCases[] = {
      {3, 2, {{1, 3, 5}}},
      {8, 2, {{1, 8, 10}, {2, 0, 0}}},
      {15, 20, {{2, 5, 20}, {kBank, 0, 5}}},
      {37, 15, {{kBank, 7, 10}, {kBank, 0, 10}, {kBank, 0, 2}}},
      {528, 40, {{kBank, 8, 10}}},
      {530, 1, {}},
  };
  for (const auto& [badge, gain, segments] : kCases) {
    EXPECT_EQ(GetStageProgressBar(kStages, GetStage(kStages, badge), gain), segments) << badge << " + " << gain;
  }
}

TEST(CollectStages, TheSurplusCarriesOverUntilTheChainEnds) {
  const struct {
    int index, num, gain;
    std::vector<CollectStep> steps;
    int taken;
  } kCases[] = {
      {0, 8, 0, {{0, 8, 8, 10}}, 0},
      {0, 8, 2, {{0, 8, 10, 10}, {1, 0, 0, 20}}, 2},
      {0, 8, 7, {{0, 8, 10, 10}, {1, 0, 5, 20}}, 7},
      {0, 8, 25, {{0, 8, 10, 10}, {1, 0, 20, 20}, {2, 0, 3, 30}}, 25},
      {2, 29, 50, {{2, 29, 30, 30}}, 1},
  };
  for (const auto& [index, num, gain, steps, taken] : kCases) {
    EXPECT_EQ(FillStages(std::vector{10, 20, 30}, index, num, gain), steps) << gain;
    EXPECT_EQ(TakenBy(steps), taken);
  }
}

}  // namespace
}  // namespace game
