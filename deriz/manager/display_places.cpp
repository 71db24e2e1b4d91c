#include "deriz/manager/display_places.h"

namespace deriz {

DisplayPlaces::DisplayPlaces(engine::Vec2 view, int targetCount) : bottomLeft(-view / 2), topRight(view / 2) {
  const float row = topRight.y * 3 / 4;
  for (int slot = 0; slot < targetCount; ++slot) {
    targets.emplace_back(bottomLeft.x * static_cast<float>(targetCount - slot) / static_cast<float>(targetCount + 1),
                         row);
  }
  moves = {topRight.x / 2, row};
  bonus = {0, row};
}

}  // namespace deriz
