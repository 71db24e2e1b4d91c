#pragma once

#include "engine/core/math.h"

// The arithmetic of fitting things into the room that a screen has for them.
namespace game {

enum class Fitting { WhenTooLarge, Always };

// The scale that brings `size` into `room` with a margin, or 1 if it needs none.
float FitScale(float size, float room, float margin, Fitting fitting);

// The scale at which `size` covers `room` without a gap.
float CoverScale(engine::Vec2 size, engine::Vec2 room);

// The shift that brings the span from `low` to `high` back between `-half` and `half`. If both ends stick out, the low
// one decides.
float HorizontalShift(float low, float high, float half);
// Likewise, but then the high end decides. `margins` (x at the high end, y at the low one) only count for the test.
float VerticalShift(float low, float high, float half, engine::Vec2 margins);

// `wanted`, but no more than a `limit` that is not 0.
float LimitedMove(float wanted, float limit);

// Particles shrink on screens narrower than 9:16.
float ParticleScale(engine::Vec2 screenSize);

enum class WidthAdaptationMode { Scale, SizeDelta };

struct AdapterRules {
  WidthAdaptationMode width = WidthAdaptationMode::Scale;
  WidthAdaptationMode height = WidthAdaptationMode::Scale;
  float move = 45;  // The most that a notch may take away; 0 for no limit.
};

struct Adaptation {
  float scale = 1;
  engine::Vec2 size;
  float drop = 0;  // How far the whole moves down, away from the notch.
};

// Scales `size` into `room`, stretches its other axis if the rules say so, and makes way for a notch.
Adaptation Adapt(engine::Vec2 size, engine::Vec2 room, float topInset, const AdapterRules& rules);

}  // namespace game
