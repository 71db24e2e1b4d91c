#include "deriz/reactions/effect_shape.h"

#include <cstdlib>
#include <limits>
#include <span>

#include "deriz/board/cells/cell.h"

namespace deriz {
namespace {

// Square shapes are mirrored top to bottom, so their tables run from the top row down to the centre's.
constexpr float kSplashDelays[2][3] = {{0.2f, 0.2f, 0.2f}, {0.2f, 0, 0.2f}};
constexpr float kSplashWaves[2][3] = {{0.8f, 1, 0.8f}, {1, 0, 1}};

constexpr float kBombDelays[3][5] = {
    {0.22f, 0.20f, 0.18f, 0.20f, 0.22f},
    {0.20f, 0.18f, 0.16f, 0.18f, 0.20f},
    {0.18f, 0.16f, 0.00f, 0.16f, 0.18f},
};
constexpr float kBombWaves[3][5] = {
    {0.5f, 0.7f, 0.8f, 0.7f, 0.5f},
    {0.7f, 0.8f, 1.0f, 0.8f, 0.7f},
    {0.8f, 1.0f, 0.0f, 1.0f, 0.8f},
};

constexpr float kBigBombDelays[5][9] = {
    {0.87f, 0.82f, 0.77f, 0.72f, 0.70f, 0.72f, 0.77f, 0.82f, 0.87f},
    {0.82f, 0.77f, 0.72f, 0.67f, 0.65f, 0.67f, 0.72f, 0.77f, 0.82f},
    {0.77f, 0.72f, 0.67f, 0.62f, 0.60f, 0.62f, 0.67f, 0.72f, 0.77f},
    {0.72f, 0.67f, 0.62f, 0.57f, 0.55f, 0.57f, 0.62f, 0.67f, 0.72f},
    {0.70f, 0.65f, 0.60f, 0.55f, 0.50f, 0.55f, 0.60f, 0.65f, 0.70f},
};
constexpr float kBigBombWaves[5][9] = {
    {0.05f, 0.1f, 0.3f, 0.3f, 0.4f, 0.3f, 0.2f, 0.1f, 0.05f}, {0.20f, 0.3f, 0.4f, 0.5f, 0.6f, 0.5f, 0.4f, 0.3f, 0.20f},
    {0.40f, 0.5f, 0.6f, 0.7f, 0.8f, 0.7f, 0.6f, 0.5f, 0.40f}, {0.50f, 0.6f, 0.7f, 0.9f, 1.0f, 0.9f, 0.7f, 0.6f, 0.50f},
    {0.60f, 0.7f, 0.8f, 1.0f, 0.0f, 1.0f, 0.8f, 0.7f, 0.60f},
};

// By the distance from the centre, up to one cell past the farthest there can be.
constexpr float kRowDelays[MAX_GRID_WIDTH + 1] = {0, 0.08f, 0.13f, 0.2f, 0.23f, 0.27f, 0.31f, 0.35f, 0.4f, 0.45f};
constexpr float kColumnDelays[MAX_GRID_HEIGHT + 1] = {0,     0,     0.15f, 0.23f, 0.3f,  0.36f, 0.41f,
                                                      0.46f, 0.51f, 0.56f, 0.61f, 0.66f, 0.71f};

constexpr float kOpenEnd = std::numeric_limits<float>::max();

template <int kRows, int kColumns>
EffectShape Square(const float (&delays)[kRows][kColumns], const float (&waves)[kRows][kColumns], bool grass) {
  constexpr int kRadius = kRows - 1;
  EffectShape shape;
  shape.reserve(kColumns * kColumns);
  for (int h = kRadius; h >= -kRadius; --h) {
    const int row = kRadius - std::abs(h);
    for (int column = 0; column < kColumns; ++column) {
      shape.push_back({{h, column - kRadius}, delays[row][column], waves[row][column], grass});
    }
  }
  return shape;
}

// Adds one half of a line and returns how far its beam flies.
float AddSide(LineShape& line, const Grid<EliminateGrid*>& cells, Coord centre, Coord step,
              std::span<const float> delays, bool grass) {
  bool pastEdge = false;
  for (int k = 1; k < std::ssize(delays); ++k) {
    const Coord offset{step.h * k, step.w * k};
    pastEdge = pastEdge || !(centre + offset).OnBoard();
    const EliminateGrid* cell = pastEdge ? nullptr : cells[centre + offset];
    grass = grass || (cell && cell->ExistGrass());

    const ShapeEntry entry{offset, delays[k], 1, grass};
    line.walls.push_back(entry);
    if (!pastEdge) line.hits.push_back(entry);
    if (cell && cell->ExistLineStopper()) return static_cast<float>(k - 1) * GRID_SIDE_SIZE;
  }
  return kOpenEnd;
}

}  // namespace

EffectShape PlusShape(float delay, bool grass) {
  return {{{1, 0}, delay, 1, grass},
          {{0, -1}, delay, 1, grass},
          {{0, 0}, delay, 0, grass},
          {{0, 1}, delay, 1, grass},
          {{-1, 0}, delay, 1, grass}};
}

EffectShape SplashShape(bool grass) { return Square(kSplashDelays, kSplashWaves, grass); }
EffectShape BombShape(bool grass) { return Square(kBombDelays, kBombWaves, grass); }
EffectShape BigBombShape(bool grass) { return Square(kBigBombDelays, kBigBombWaves, grass); }

LineShape LineThrough(const Grid<EliminateGrid*>& cells, Coord centre, LineAxis axis, bool grass) {
  const bool isRow = axis == LineAxis::Row;
  const Coord step = isRow ? Coord{0, 1} : Coord{1, 0};
  const auto delays = isRow ? std::span<const float>(kRowDelays) : std::span<const float>(kColumnDelays);
  const EliminateGrid* centreCell = cells.At(centre);
  grass = grass || (centreCell && centreCell->ExistGrass());

  const ShapeEntry middle{{0, 0}, delays[0], 1, grass};
  LineShape line{{middle}, {middle}, 0, 0};
  line.distance = AddSide(line, cells, centre, step, delays, grass);
  line.oppositeDistance = AddSide(line, cells, centre, Coord{} - step, delays, grass);
  return line;
}

}  // namespace deriz
