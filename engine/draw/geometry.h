#pragma once

#include <algorithm>
#include <array>
#include <cstdint>
#include <span>
#include <string_view>

#include "engine/core/json.h"
#include "engine/core/math.h"
#include "engine/core/screen.h"

namespace engine {

struct Vec4 {
  float x = 0, y = 0, z = 0, w = 0;

  constexpr bool operator==(const Vec4&) const = default;
};

// A colour as a vertex carries it.
struct Color32 {
  uint8_t r = 255, g = 255, b = 255, a = 255;

  // Each channel goes to the nearest of its 256 values, ties to the even one.
  static Color32 From(Color color);
  constexpr Color ToColor() const { return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f}; }
  constexpr bool operator==(const Color32&) const = default;
};

// An upright rectangle.
struct Box {
  Vec2 min, max;

  // `pivot` tells where the origin lies in it: 0, 0 is its lower left corner, 1, 1 the upper right.
  static constexpr Box Around(Vec2 size, Vec2 pivot) { return {-size * pivot, size - size * pivot}; }

  constexpr Vec2 Size() const { return max - min; }
  constexpr float Width() const { return max.x - min.x; }
  constexpr float Height() const { return max.y - min.y; }
  constexpr Vec2 At(Vec2 share) const { return min + Size() * share; }
  constexpr Vec2 Centre() const { return At({0.5f, 0.5f}); }
  constexpr bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
  constexpr bool Overlaps(Box b) const {
    return min.x < b.max.x && b.min.x < max.x && min.y < b.max.y && b.min.y < max.y;
  }
  // Counter-clockwise from the lower left.
  constexpr std::array<Vec2, 4> Corners() const { return {min, {max.x, min.y}, max, {min.x, max.y}}; }
  // What both have in common; it contains nothing if they lie apart.
  Box Within(Box other) const;
  // The smallest box around both.
  Box With(Box other) const;
  // The smallest box around its image.
  Box Through(const Affine& map) const;

  constexpr bool operator==(const Box&) const = default;
};

// Distances inward from the four edges. Read as one number, as "sides,ends" or as "left,top,right,bottom".
struct Margins {
  float left = 0, top = 0, right = 0, bottom = 0;

  constexpr bool operator==(const Margins&) const = default;
  void ReadJson(const Json& in);
  void WriteJson(Json& out) const;
};

// A point of a rectangle, in shares of its size. Read as "x,y" or by name: centre, left, top, bottomRight ...
struct Spot : Vec2 {
  constexpr Spot(Vec2 share = {0.5f, 0.5f}) : Vec2(share) {}
  constexpr Spot(float x, float y) : Vec2{x, y} {}

  void ReadJson(const Json& in);
  void WriteJson(Json& out) const;
};

constexpr Vec2 ToVec2(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }
constexpr Vec2 SizeOf(const Screen& screen) { return ToVec2(screen.width, screen.height); }

enum class Side { Left, Right, Bottom, Top };
std::span<const std::string_view> EnumNames(Side);

}  // namespace engine
