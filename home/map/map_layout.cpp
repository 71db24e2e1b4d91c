#include "home/map/map_layout.h"

#include <algorithm>
#include <stdexcept>

namespace game {

MapLayout::MapLayout(std::vector<MapSegmentShape> segmentShapes, int levelCount, int pushedBack, float scale)
    : shapes(std::move(segmentShapes)), scale(scale) {
  const auto bare = [](const MapSegmentShape& shape) { return shape.buttons.empty(); };
  if (shapes.empty() || std::ranges::any_of(shapes, bare)) throw std::invalid_argument("a map segment has no buttons");

  for (int below = 0, room = -pushedBack;; below = segments.back().MaxLevel) {
    room += static_cast<int>(ShapeOf(static_cast<int>(segments.size())).buttons.size());
    lastButtons.push_back(room);
    segments.push_back({below + 1, std::min(room, levelCount), segments.empty() ? pushedBack : 0});
    if (below >= levelCount) break;
  }
}

const MapMinMaxLevel* MapLayout::Levels(int segment) const {
  return segment >= 0 && segment < std::ssize(segments) ? &segments[segment] : nullptr;
}

std::optional<MapLayout::Spot> MapLayout::Find(int level) const {
  const auto last = std::ranges::lower_bound(lastButtons, level);
  if (level < 1 || last == lastButtons.end()) return std::nullopt;
  const int segment = static_cast<int>(last - lastButtons.begin());
  return Spot{segment, static_cast<int>(ShapeOf(segment).buttons.size()) - 1 - (*last - level)};
}

engine::Vec2 MapLayout::PositionOf(int level) const {
  if (level < 1) return {};
  const std::optional<Spot> spot = Find(level);
  if (!spot) return {0, HeightBelow(static_cast<int>(segments.size())) * scale};
  return (ShapeOf(spot->segment).buttons[spot->button] + engine::Vec2{0, HeightBelow(spot->segment)}) * scale;
}

float MapLayout::HeightBelow(int segment) const {
  float height = 0;
  for (int k = 0; k < segment; ++k) height += ShapeOf(k).height;
  return height;
}

}  // namespace game
