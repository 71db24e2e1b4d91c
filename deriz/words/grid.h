#pragma once

#include <array>
#include <cassert>

#include "deriz/words/constants.h"
#include "deriz/words/enums.h"

namespace deriz {

// A position on a page, or beside it: row h from the bottom, column w from the left.
struct Coord {
  int h = 0;
  int w = 0;

  constexpr bool OnBoard() const { return h >= 0 && h < MAX_GRID_HEIGHT && w >= 0 && w < MAX_GRID_WIDTH; }
  constexpr Coord operator+(Coord other) const { return {h + other.h, w + other.w}; }
  constexpr Coord operator-(Coord other) const { return {h - other.h, w - other.w}; }
  constexpr auto operator<=>(const Coord&) const = default;
};

// One step in a direction.
constexpr Coord Offset(EliminateDirection direction) {
  constexpr Coord kOffsets[] = {{1, 0}, {-1, 0}, {0, -1}, {0, 1}, {0, 0}};
  return kOffsets[ToInt(direction)];
}

// Every position on a page in the order of a scan: rows from the bottom, each from the left.
inline constexpr auto kAllCoords = [] {
  std::array<Coord, GetTotalGridCount()> all;
  for (int i = 0; i < GetTotalGridCount(); ++i) all[i] = {i / MAX_GRID_WIDTH, i % MAX_GRID_WIDTH};
  return all;
}();

// One value for each of the 12 x 9 positions on a page. Iteration is in the order of a scan.
template <class T>
class Grid {
 public:
  constexpr Grid() = default;
  constexpr explicit Grid(const T& value) { Fill(value); }

  constexpr T& operator[](Coord at) { return values[Index(at)]; }
  constexpr const T& operator[](Coord at) const { return values[Index(at)]; }
  constexpr T& operator()(int h, int w) { return (*this)[{h, w}]; }
  constexpr const T& operator()(int h, int w) const { return (*this)[{h, w}]; }

  // For positions that may be off the board. There it returns null, false or zero.
  constexpr T At(Coord at) const { return at.OnBoard() ? (*this)[at] : T{}; }
  constexpr T At(int h, int w) const { return At({h, w}); }

  constexpr void Fill(const T& value) { values.fill(value); }
  constexpr auto begin() { return values.begin(); }
  constexpr auto end() { return values.end(); }
  constexpr auto begin() const { return values.begin(); }
  constexpr auto end() const { return values.end(); }
  constexpr bool operator==(const Grid&) const = default;

 private:
  static constexpr int Index(Coord at) {
    assert(at.OnBoard());
    return at.h * MAX_GRID_WIDTH + at.w;
  }

  std::array<T, GetTotalGridCount()> values{};
};

constexpr EliminateDirection OppositeDirection(EliminateDirection direction) {
  using enum EliminateDirection;
  switch (direction) {
    case Up:
      return Down;
    case Down:
      return Up;
    case Left:
      return Right;
    case Right:
      return Left;
    default:
      return None;
  }
}

// Rows decide first, so a diagonal pair gives Up or Down. The cells need not be neighbours.
constexpr EliminateDirection GridToGridDirection(Coord from, Coord to) {
  using enum EliminateDirection;
  if (to.h != from.h) return to.h > from.h ? Up : Down;
  if (to.w != from.w) return to.w > from.w ? Right : Left;
  return None;
}

}  // namespace deriz
