#pragma once

#include <cmath>

namespace engine {

inline constexpr float kPi = 3.14159265358979f;
inline constexpr float kRadiansPerDegree = kPi / 180;

struct Vec2 {
  float x = 0, y = 0;

  constexpr bool operator==(const Vec2&) const = default;
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator+(Vec2 b) const { return {x + b.x, y + b.y}; }
  constexpr Vec2 operator-(Vec2 b) const { return {x - b.x, y - b.y}; }
  constexpr Vec2 operator*(Vec2 b) const { return {x * b.x, y * b.y}; }
  constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
  constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
  constexpr Vec2& operator+=(Vec2 b) { return *this = *this + b; }
  constexpr Vec2& operator-=(Vec2 b) { return *this = *this - b; }
};

// A position in the plane with a depth. Depth only orders drawing: larger z lies farther away.
struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vec3(Vec2 plane, float z = 0) : x(plane.x), y(plane.y), z(z) {}
  constexpr Vec2 XY() const { return {x, y}; }

  constexpr bool operator==(const Vec3&) const = default;
  constexpr Vec3 operator-() const { return {-x, -y, -z}; }
  constexpr Vec3 operator+(Vec3 b) const { return {x + b.x, y + b.y, z + b.z}; }
  constexpr Vec3 operator-(Vec3 b) const { return {x - b.x, y - b.y, z - b.z}; }
  constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
  constexpr Vec3 operator/(float k) const { return {x / k, y / k, z / k}; }
  constexpr Vec3& operator+=(Vec3 b) { return *this = *this + b; }
  constexpr Vec3& operator-=(Vec3 b) { return *this = *this - b; }
};

// Channels from 0 to 1, alpha not multiplied in.
struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator+(Color o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
  constexpr Color operator-(Color o) const { return {r - o.r, g - o.g, b - o.b, a - o.a}; }
  constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  constexpr Color operator*(float k) const { return {r * k, g * k, b * k, a * k}; }
};

constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Cross(Vec2 a, Vec2 b) { return a.x * b.y - a.y * b.x; }
inline float Length(Vec2 v) { return std::sqrt(Dot(v, v)); }
inline float Length(Vec3 v) { return std::sqrt(v.x * v.x + v.y * v.y + v.z * v.z); }
inline float Distance(Vec2 a, Vec2 b) { return Length(b - a); }
inline float Distance(Vec3 a, Vec3 b) { return Length(b - a); }

// Zero for a vector too short to have a direction.
template <class V>
V Normalized(V v) {
  const float length = Length(v);
  return length > 1e-5f ? v / length : V{};
}

// Counter-clockwise.
Vec2 Turned(Vec2 v, float degrees);
// Degrees counter-clockwise from the x axis, -180 to 180.
float AngleOf(Vec2 direction);

constexpr float Clamp01(float t) { return t < 0 ? 0 : t > 1 ? 1 : t; }

// `t` is not clamped.
template <class T>
constexpr T Lerp(T from, T to, float t) {
  return from + (to - from) * t;
}

// Never overshoots.
template <class V>
V MoveTowards(V from, V to, float distance) {
  const float left = Length(to - from);
  return left <= distance || left == 0 ? to : from + (to - from) * (distance / left);
}

// One step of a critically damped approach that takes about `smoothTime`; `speed` carries over between calls.
float SmoothDamp(float from, float to, float& speed, float smoothTime);

// Maps points of one plane into another: the images of the two axes, and of the origin.
struct Affine {
  Vec2 xAxis{1, 0}, yAxis{0, 1}, origin;

  static Affine From(Vec2 position, float degrees, Vec2 scale);
  constexpr Vec2 Direction(Vec2 v) const { return xAxis * v.x + yAxis * v.y; }
  constexpr Vec2 operator()(Vec2 point) const { return origin + Direction(point); }
  // First `inner`, then this.
  constexpr Affine operator*(const Affine& inner) const {
    return {Direction(inner.xAxis), Direction(inner.yAxis), (*this)(inner.origin)};
  }
  // A map that flattens the plane has no inverse; its result sends everything to the origin.
  Affine Inverse() const;
};

}  // namespace engine
