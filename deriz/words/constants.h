#pragma once

#include <array>
#include <cstdint>
#include <limits>

namespace deriz {

inline constexpr int MAX_GRID_WIDTH = 9;
inline constexpr int MAX_GRID_HEIGHT = 12;
inline constexpr int MAX_LAYER_NUMBER = 9;
constexpr int GetTotalGridCount() { return MAX_GRID_WIDTH * MAX_GRID_HEIGHT; }

// World units between the centres of neighbouring cells, and the side of the square in which a cell takes a touch.
inline constexpr float GRID_SIDE_SIZE = 0.76f;
inline constexpr float GRID_COLLIDER_SIZE = 0.759f;

// The sorting order of the first flying copy; each further one gets one less.
inline constexpr int FLY_SORTING_ORDER_BASE = 9000;

// As a reaction id, it never prevents a hit. Some callers pass it to say "take a new id".
inline constexpr int kNoReaction = -1;
// With this delay, something happens within the call.
inline constexpr float kNoDelay = -1;
// Asks for the sound of a piece as a whole instead of that of one of its lives.
inline constexpr int kWholePiece = -1;

// Reaction counters start again at 0 beyond this.
inline constexpr int REACTION_MAX_COUNT = 99999;

// A fall lock longer than this is endless.
inline constexpr float FLOAT_MAXVALUE_HALF = std::numeric_limits<float>::max() / 2;

// Values and bits of an item record's typeState.
inline constexpr int64_t ICECREAM_DEFAULT_STATE = 541147266;
inline constexpr int64_t BULB_USE_SPAWN_TAG = int64_t{1} << 37;
inline constexpr int64_t BULB_NEW_STATE_TAG = int64_t{1} << 38;

// The separators of a level text, by depth.
inline constexpr std::array<char, 17> SplitSymbol = {'*', '#', '_', '+', '=', '|', '~', '`', '$',
                                                     '(', ')', '[', ']', '{', '}', '<', '>'};

}  // namespace deriz
