#include "frame/lists/slide_window.h"

#include <algorithm>

namespace game {

SlideWindow::Move SlideWindow::Follow(float position, Thresholds thresholds) {
  const float ahead = position - static_cast<float>(mMinIndex);
  const auto reach = static_cast<float>(mMaxShowCount);
  if (ahead >= thresholds.forward) {
    if (ahead - 1 >= reach) return JumpTo(position);
    if (mMaxIndex >= mCount) return Move::None;
    ++mMinIndex;
    ++mMaxIndex;
    return Move::Forward;
  }
  if (ahead <= thresholds.backward) {
    if (-ahead >= reach) return JumpTo(position);
    if (mMinIndex == 0) return Move::None;
    --mMinIndex;
    --mMaxIndex;
    return Move::Backward;
  }
  return Move::None;
}

SlideWindow::Move SlideWindow::JumpTo(float position) {
  const int lastStart = std::max(mCount - mMaxShowCount, 0);
  mMinIndex = position > static_cast<float>(lastStart) ? lastStart : static_cast<int>(position);
  mMaxIndex = std::min(mMinIndex + mMaxShowCount, mCount);
  return Move::Jump;
}

}  // namespace game
