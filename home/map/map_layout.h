#pragma once

#include <optional>
#include <vector>

#include "engine/core/math.h"

namespace game {

// What one segment template measures, unscaled.
struct MapSegmentShape {
  float height = 0;
  std::vector<engine::Vec2> buttons;  // from its lower left corner
};

// The levels of one segment. The topmost holds none: its `MinLevel` is above its `MaxLevel`.
struct MapMinMaxLevel {
  int MinLevel = 1, MaxLevel = 0;
  int NumberOfLevelsPushedBack = 0;  // its first buttons that stay empty
};

// Where each level lies on a map of segments that repeat from the bottom upwards.
class MapLayout {
 public:
  struct Spot {
    int segment, button;
  };

  MapLayout() = default;
  // The first `pushedBack` buttons of the lowest segment hold no level. Throws for a shape without buttons.
  MapLayout(std::vector<MapSegmentShape> shapes, int levelCount, int pushedBack, float scale);

  // The segments that hold levels. One more lies above them.
  int GetMapNum() const { return static_cast<int>(segments.size()) - 1; }
  const MapMinMaxLevel* Levels(int segment) const;
  // The level that a segment would begin with if there were levels enough. Also for the one above the top.
  int FirstLevel(int segment) const { return segment == 0 ? 1 : lastButtons.at(segment - 1) + 1; }

  // None for a level below the first or beyond the top segment.
  std::optional<Spot> Find(int level) const;
  // The level's position from the map's lower left corner, scaled. A level beyond the top segment is at the very top.
  engine::Vec2 PositionOf(int level) const;

 private:
  const MapSegmentShape& ShapeOf(int segment) const { return shapes[static_cast<size_t>(segment) % shapes.size()]; }
  float HeightBelow(int segment) const;

  std::vector<MapSegmentShape> shapes;
  std::vector<MapMinMaxLevel> segments;
  std::vector<int> lastButtons;  // for each segment, the level that its last button would have
  float scale = 1;
};

}  // namespace game
