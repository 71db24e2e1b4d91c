#include "deriz/rules/shapes.h"

namespace deriz {
namespace {

using enum EliminateItemType;

// A line of five, with or without a stem of two from its middle.
constexpr DerizVariant kFives[] = {
    {{1, 1, 7, 1, 1}, {2, 0}}, {{4, 4, 7, 4, 4}, {2, 2}}, {{31, 4, 4}, {0, 2}},
    {{4, 4, 31}, {2, 2}},      {{1, 1, 1, 1, 1}, {2, 0}}, {{31}, {0, 2}},
};

// Two lines that cross: of four and four, of four and three, then the Ls, the Ts and the plus.
constexpr DerizVariant kCrossings[] = {
    {{2, 15, 2, 2}, {1, 1}}, {{4, 15, 4, 4}, {1, 2}}, {{4, 4, 15, 4}, {2, 2}}, {{2, 2, 15, 2}, {2, 1}},
    {{1, 7, 1, 1}, {1, 0}},  {{15, 2, 2}, {0, 1}},    {{4, 7, 4, 4}, {1, 2}},  {{15, 4, 4}, {0, 2}},
    {{4, 4, 7, 4}, {2, 2}},  {{4, 4, 15}, {2, 2}},    {{1, 1, 7, 1}, {2, 0}},  {{2, 2, 15}, {2, 1}},
    {{7, 1, 1}, {0, 0}},     {{7, 4, 4}, {0, 2}},     {{1, 1, 7}, {2, 0}},     {{4, 4, 7}, {2, 2}},
    {{7, 2, 2}, {0, 1}},     {{4, 7, 4}, {1, 2}},     {{2, 2, 7}, {2, 1}},     {{1, 7, 1}, {1, 0}},
    {{2, 7, 2}, {1, 1}},
};

constexpr DerizVariant kColumnOfFour[] = {{{1, 1, 1, 1}, {1, 0}}};
constexpr DerizVariant kRowOfFour[] = {{{15}, {0, 1}}};

// A square with one more cell, the bare square, and blocks of six.
constexpr DerizVariant kSquares[] = {
    {{3, 3, 1}, {0, 0}}, {{3, 3, 2}, {0, 1}}, {{7, 6}, {0, 2}}, {{6, 7}, {1, 2}},
    {{2, 3, 3}, {2, 1}}, {{1, 3, 3}, {2, 0}}, {{3, 7}, {1, 0}}, {{7, 3}, {0, 0}},
    {{3, 3}, {0, 0}},    {{3, 3, 3}, {0, 0}}, {{7, 7}, {0, 0}},
};

constexpr DerizVariant kThrees[] = {{{1, 1, 1}, {1, 0}}, {{7}, {0, 1}}};

constexpr DerizAfterSwitchInfo kFiveSwaps[] = {
    {Exchange, {27, 4}, {1, 2}, {0, 2}},
    {Exchange, {4, 27}, {0, 2}, {1, 2}},
    {Exchange, {2, 2, 1, 2, 2}, {2, 0}, {2, 1}},
    {Exchange, {1, 1, 2, 1, 1}, {2, 1}, {2, 0}},
};

constexpr DerizAfterSwitchInfo kCrossingSwaps[] = {
    {Bomb, {4, 11, 4, 4}, {1, 3}, {1, 2}}, {Bomb, {2, 13, 2, 2}, {1, 0}, {1, 1}}, {Bomb, {4, 4, 11, 4}, {2, 3}, {2, 2}},
    {Bomb, {2, 2, 13, 2}, {2, 0}, {2, 1}}, {Bomb, {11, 4, 4}, {0, 3}, {0, 2}},    {Bomb, {4, 3, 4, 4}, {0, 2}, {1, 2}},
    {Bomb, {13, 2, 2}, {0, 0}, {0, 1}},    {Bomb, {1, 6, 1, 1}, {0, 0}, {1, 0}},  {Bomb, {4, 4, 11}, {2, 3}, {2, 2}},
    {Bomb, {4, 4, 3, 4}, {3, 2}, {2, 2}},  {Bomb, {2, 2, 13}, {2, 0}, {2, 1}},    {Bomb, {1, 1, 6, 1}, {3, 0}, {2, 0}},
    {Bomb, {2, 2, 5, 2}, {3, 1}, {2, 1}},  {Bomb, {2, 5, 2, 2}, {0, 1}, {1, 1}},  {Bomb, {2, 13, 2}, {1, 0}, {1, 1}},
    {Bomb, {4, 11, 4}, {1, 3}, {1, 2}},
};

constexpr DerizAfterSwitchInfo kRowOfFourSwaps[] = {
    {Horizon, {11, 4}, {1, 2}, {0, 2}},
    {Horizon, {4, 11}, {0, 2}, {1, 2}},
    {Horizon, {13, 2}, {1, 1}, {0, 1}},
    {Horizon, {2, 13}, {0, 1}, {1, 1}},
};

constexpr DerizAfterSwitchInfo kColumnOfFourSwaps[] = {
    {Vertical, {2, 2, 1, 2}, {2, 0}, {2, 1}},
    {Vertical, {1, 1, 2, 1}, {2, 1}, {2, 0}},
    {Vertical, {2, 1, 2, 2}, {1, 0}, {1, 1}},
    {Vertical, {1, 2, 1, 1}, {1, 1}, {1, 0}},
};

constexpr DerizAfterSwitchInfo kSquareSwaps[] = {
    {Missle, {2, 3, 1, 2}, {3, 1}, {2, 1}}, {Missle, {2, 3, 5}, {2, 2}, {2, 1}},
    {Missle, {1, 3, 2, 1}, {3, 0}, {2, 0}}, {Missle, {2, 6, 5}, {2, 0}, {2, 1}},
    {Missle, {13, 6}, {0, 0}, {0, 1}},      {Missle, {1, 6, 3}, {0, 0}, {1, 0}},
    {Missle, {6, 13}, {1, 0}, {1, 1}},      {Missle, {3, 6, 1}, {2, 0}, {1, 0}},
    {Missle, {2, 1, 3, 2}, {0, 1}, {1, 1}}, {Missle, {5, 3, 2}, {0, 2}, {0, 1}},
    {Missle, {1, 2, 3, 1}, {0, 0}, {1, 0}}, {Missle, {5, 6, 2}, {0, 0}, {0, 1}},
    {Missle, {6, 11}, {1, 3}, {1, 2}},      {Missle, {6, 3, 4}, {2, 2}, {1, 2}},
    {Missle, {11, 6}, {0, 3}, {0, 2}},      {Missle, {4, 3, 6}, {0, 2}, {1, 2}},
    {Missle, {3, 1, 2}, {2, 1}, {1, 1}},    {Missle, {3, 5}, {1, 2}, {1, 1}},
    {Missle, {3, 2, 1}, {2, 0}, {1, 0}},    {Missle, {6, 5}, {1, 0}, {1, 1}},
    {Missle, {5, 3}, {0, 2}, {0, 1}},       {Missle, {2, 1, 3}, {0, 1}, {1, 1}},
    {Missle, {5, 6}, {0, 0}, {0, 1}},       {Missle, {1, 2, 3}, {0, 0}, {1, 0}},
};

constexpr DerizAfterSwitchInfo kThreeSwaps[] = {
    {None, {2, 2, 1}, {2, 0}, {2, 1}},    {None, {1, 1, 2}, {2, 1}, {2, 0}}, {None, {2, 1, 2}, {1, 0}, {1, 1}},
    {None, {1, 2, 1}, {1, 1}, {1, 0}},    {None, {1, 2, 2}, {0, 0}, {0, 1}}, {None, {2, 1, 1}, {0, 1}, {0, 0}},
    {None, {3, 4}, {1, 2}, {0, 2}},       {None, {4, 3}, {0, 2}, {1, 2}},    {None, {5, 2}, {1, 1}, {0, 1}},
    {None, {2, 5}, {0, 1}, {1, 1}},       {None, {6, 1}, {1, 0}, {0, 0}},    {None, {1, 6}, {0, 0}, {1, 0}},
    {None, {11}, {0, 3}, {0, 2}},         {None, {13}, {0, 0}, {0, 1}},      {None, {1, 0, 1, 1}, {0, 0}, {1, 0}},
    {None, {1, 1, 0, 1}, {3, 0}, {2, 0}},
};

}  // namespace

// A line piece clears across the line that made it.
constexpr std::array<DerizInfo, kShapeFamilyCount> derizShapes = {{
    {Exchange, kFives},
    {Bomb, kCrossings},
    {Horizon, kColumnOfFour},
    {Vertical, kRowOfFour},
    {Missle, kSquares},
    {None, kThrees},
}};

// Here Horizon and Vertical name the line that the swap completes, not the piece that it makes.
constexpr std::array<std::span<const DerizAfterSwitchInfo>, kShapeFamilyCount> derizAfterSwitchShapes = {
    kFiveSwaps, kCrossingSwaps, kRowOfFourSwaps, kColumnOfFourSwaps, kSquareSwaps, kThreeSwaps};

bool HoldsMatch(CellSet filled) {
  constexpr Shape kSquare = {3, 3};
  return !(AnchorsIn<DerizVariant>(filled, kThrees) | kSquare.AnchorsIn(filled)).Empty();
}

const DerizVariant* FirstFit(const DerizInfo& family, CellSet filled, Coord anchor) {
  for (const DerizVariant& variant : family.shapes) {
    if (variant.shape.Fits(filled, anchor)) return &variant;
  }
  return nullptr;
}

}  // namespace deriz
