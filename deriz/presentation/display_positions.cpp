#include "deriz/presentation/display_positions.h"

namespace deriz {

DisplayPositions::DisplayPositions(engine::Vec2 view, int targetCount) : view(view) {
  const float row = view.y * 3 / 8, gap = view.x / 2 / static_cast<float>(targetCount + 1);
  for (int slot = 0; slot < targetCount; ++slot)
    targets.emplace_back(gap * static_cast<float>(slot - targetCount), row);
  moves = {view.x / 4, row};
  bonus = {0, row};
}

engine::Vec2 DisplayPositions::GetCornerPosition(EliminateSceneCorner corner) const {
  using enum EliminateSceneCorner;
  const bool right = corner == TopRight || corner == BottomRight, top = corner == TopLeft || corner == TopRight;
  return {(right ? view.x : -view.x) / 2, (top ? view.y : -view.y) / 2};
}

}  // namespace deriz
