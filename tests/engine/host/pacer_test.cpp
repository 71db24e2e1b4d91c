#include "engine/host/pacer.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(Pacer, JitterOfADisplayGivesOneStepAFrame) {
  Pacer pacer;
  for (int frame = 0; frame < 100; ++frame) {
    EXPECT_EQ(pacer.After(kStepSeconds + (frame % 2 ? 0.002 : -0.002), 1).steps, 1);
  }
}

TEST(Pacer, CatchesUpAtMostFiveStepsAndDropsTheRest) {
  const struct {
    double seconds;
    float speed;
    int steps;
    double dropped;
  } cases[] = {{0.05, 1, 3, 0}, {1, 1, 5, 55.0 / 60}, {0.05, 100, 300, 0}, {0.05, 0.5f, 1, 0}, {0.05, 0, 0, 0.05}};
  for (const auto& [seconds, speed, steps, dropped] : cases) {
    const Pacer::Due due = Pacer().After(seconds, speed);
    EXPECT_EQ(due.steps, steps);
    EXPECT_NEAR(due.dropped, dropped, 1e-9);
  }
}

}  // namespace
}  // namespace engine
