#pragma once

#include <vector>

#include "engine/draw/drawable.h"
#include "engine/motion/curve.h"

namespace engine {

// What lines and trails share: a band along points, with the picture's width running along it.
class Ribbon : public Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) {
    Drawable::Fields(f);
    f("width", width), f("taper", taper), f("gradient", gradient);
    f("textureScale", textureScale), f("textureOffset", textureOffset);
  }

  float width = 0.1f;
  float taper = 1;                         // the width at the last point, as a share of that at the first
  Gradient gradient;                       // from the first point to the last
  Vec2 textureScale{1, 1}, textureOffset;  // other values need a picture that repeats

 protected:
  void DrawAlong(Painter& painter, std::span<const Vec2> points, bool inWorld) const;
};

class Line : public Ribbon {
 public:
  using Ribbon::Ribbon;
  void Fields(auto& f) { Ribbon::Fields(f), f("points", points), f("inWorld", inWorld); }

  void Draw(Painter& painter) override { DrawAlong(painter, points, inWorld); }

  std::vector<Vec2> points;
  bool inWorld = true;  // points and width are the world's, not the object's
};

// The path of its object over the last `time` seconds, newest first. Its width is in world units.
class Trail : public Ribbon {
 public:
  using Ribbon::Ribbon;
  void Fields(auto& f) { Ribbon::Fields(f), f("time", time); }
  void Enabled() override;

  void Clear() { points.clear(); }
  std::span<const Vec2> Points() const { return points; }
  void Draw(Painter& painter) override { DrawAlong(painter, points, true); }

  float time = 0.3f;

 private:
  void Advance() override;

  std::vector<Vec2> points;
};

}  // namespace engine
