#include "deriz/manager/move_counter.h"

#include <algorithm>
#include <cstdint>
#include <limits>

namespace deriz {
namespace {

int SumAtLeast(int least, int value, int addition) {
  return static_cast<int>(std::clamp<int64_t>(int64_t{value} + addition, least, std::numeric_limits<int>::max()));
}

}  // namespace

MoveCounter::MoveCounter(engine::Scene& scene, int budget)
    : interactionCountDown(std::max(budget, 1)),
      interactionCountDownOrigin(interactionCountDown),
      interactionLeftCount(interactionCountDown),
      interactionTotalCount(interactionCountDown),
      routines(scene) {}

void MoveCounter::Use() {
  ++interactionUsedCount;
  MinusOneInteractionShow();
  interactionLeftCount = Left();
}

void MoveCounter::Add(int count, bool silent) {
  Set(SumAtLeast(Used() == 0 ? 1 : 0, Left(), count), silent);
  interactionLeftCount = Left();
  interactionTotalCount = SumAtLeast(1, interactionTotalCount, count);
}

void MoveCounter::MinusOneInteractionShow() {
  if (Left() > 0) Set(Left() - 1, /*silent=*/false);
}

void MoveCounter::Set(int moves, bool silent) {
  const bool grows = moves > interactionCountDown;
  interactionCountDown = moves;
  if (!grows || silent) interactionCountDownOrigin = moves;
  if (!grows) fell.Raise(moves);
  if (Shown() < Left() && !countingUp) routines.Run(CountUp());
  changed.Raise(moves);
}

engine::Routine MoveCounter::CountUp() {
  countingUp = true;
  countUpBegan.Raise();
  while (Shown() < Left()) {
    countedUp.Raise(++interactionCountDownOrigin);
    if (Shown() < Left()) co_await engine::Seconds(kCountUpGap);
  }
  countingUp = false;
  countUpEnded.Raise();
}

}  // namespace deriz
