// What the looks of objects share: their pictures have 128 pixels to the cell.
#pragma once

#include <string_view>
#include <vector>

#include "deriz/words/grid.h"
#include "engine/draw/sprite.h"

namespace deriz {

inline constexpr float kPixelsPerCell = 128;
inline constexpr float kCellPixel = GRID_SIDE_SIZE / kPixelsPerCell;  // in world units

// The middle of a cell, relative to that of cell (0, 0).
constexpr engine::Vec2 PositionOf(Coord cell) { return engine::ToVec2(cell.w, cell.h) * GRID_SIDE_SIZE; }

// As spelt in the names of pictures: "up", "down", "left", "right".
std::string_view PictureWord(EliminateDirection direction);

// Adds a sprite as the last child of `parent`.
engine::Sprite& AddCellSprite(engine::Object& parent, std::string_view picture, engine::Vec2 position);

// Appends a whole picture, centred on a point and turned by some degrees.
void AppendTurned(std::vector<engine::Vertex>& quads, const engine::Picture& picture, engine::Vec2 middle,
                  engine::Vec2 size, float angle, engine::Color color);

}  // namespace deriz
