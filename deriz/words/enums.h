#pragma once

#include <array>

#include "deriz/words/item_type.h"

namespace deriz {

// The layers of a cell, from the bottom up, one piece each. The piece that matches, swaps and falls is in Middle.
enum class EliminateLayer : int { Bottom, Down3, Down2, Down1, Middle, Up1, Up2, Up3, Top };

// Where a piece is drawn: finer than the layers of a cell, and counted from Middle. Not used yet.
enum class EliminateShowLayer : int {
  Bottom = -4,
  Down3,
  Down2,
  Down1,
  Middle,
  Up1,
  Up2,
  Up3,
  Up4,
  Up5,
  Up6,
  Up7,
  Up8,
  Top
};

// Up is towards the higher row, Right towards the higher column. Level texts store the numbers.
enum class EliminateDirection : int { Up, Down, Left, Right, None };

// How a collected piece flies to its goal's icon.
enum class EliminateFlyType : int { None, TargetNormal, TargetShake, TargetPop };

// What a flying copy is wanted for. Not used yet.
enum class FlyType : int { None, Target, Generate };

enum class DevicePerformanceLevel : int { Low, Middle, High };

constexpr int ToInt(EliminateLayer layer) { return static_cast<int>(layer); }
constexpr int ToInt(EliminateShowLayer layer) { return static_cast<int>(layer); }
constexpr int ToInt(EliminateDirection direction) { return static_cast<int>(direction); }

// The four real directions, in the order of every array that has a slot for each.
inline constexpr std::array kDirections = {EliminateDirection::Up, EliminateDirection::Down, EliminateDirection::Left,
                                           EliminateDirection::Right};

}  // namespace deriz
