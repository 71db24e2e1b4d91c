#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "engine/core/json.h"
#include "engine/core/math.h"

namespace engine {

// A function through keys (x, y) that is constant outside them; without keys it is 0. As a setting: "0,0;0.5,1;1,0",
// with "smooth;" in front for a curve whose slope at a key is the mean of the slopes on both sides.
struct Curve {
  float operator()(float x) const;

  void ReadJson(const Json& in);
  void WriteJson(Json& out) const;

  std::vector<Vec2> keys;  // by rising x
  bool smooth = false;
};

// Colours and alphas over 0 to 1, each with keys of their own; without keys, opaque white. As a setting:
// "0,#FFFFFF;1,#FF8A1F00", which gives keys to both.
struct Gradient {
  struct Key {
    float at = 0;
    Color color;
  };
  Color operator()(float at) const;

  void ReadJson(const Json& in);

  std::vector<Key> colors;  // their alpha is not used
  Curve alphas;
};

// `InBack` first swings a little back, `OutBack` a little beyond its end.
enum class Ease { Linear, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InBack, OutBack, InOutSine };
std::span<const std::string_view> EnumNames(Ease);

// Maps the share of the time, 0 to 1, to the share of the way.
float Eased(Ease ease, float t);

}  // namespace engine
