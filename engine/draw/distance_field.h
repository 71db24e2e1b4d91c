#pragma once

#include "engine/draw/bitmap.h"

namespace engine {

// A distance field tells how far each texel is from a shape's edge, so one small bitmap gives a sharp glyph at any
// size and an outline of any width, with round corners. Its bytes span kDistanceRange texels, from kDistanceReach
// outside the edge (0) to the rest inside (255).
inline constexpr int kDistanceReach = 12;
inline constexpr int kDistanceRange = 18;

// The shapes that are passed in have this many times the resolution of their field.
inline constexpr int kDistanceSampling = 2;

// The field of a one-channel coverage bitmap, grown by `weight` texels. It has a border of kDistanceReach all round.
Bitmap DistanceField(const Bitmap& coverage, float weight);

}  // namespace engine
