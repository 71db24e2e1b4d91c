#pragma once

#include <optional>
#include <vector>

#include "engine/draw/drawable.h"
#include "engine/motion/curve.h"

namespace engine {

// An emitter. Where a particle is follows from its number, the seed and the time, and is worked out only for drawing:
// a step just counts the time. Settings that are a `Vec2` are a range from which each particle draws. Lengths are in
// the object's units, angles in degrees.
class Particles : public Drawable {
 public:
  using Drawable::Drawable;
  void Fields(auto& f) {
    Drawable::Fields(f);
    f("number", number), f("length", length), f("delay", delay), f("loop", loop), f("autoplay", autoplay);
    f("life", life), f("speed", speed), f("size", size), f("angle", angle), f("spin", spin), f("aligned", aligned);
    f("direction", direction), f("spread", spread), f("radius", radius), f("area", area);
    f("gravity", gravity), f("drag", drag), f("inWorld", inWorld);
    f("colors", colors), f("gradient", gradient), f("growth", growth);
    f("simulationSpeed", simulationSpeed), f("seed", seed);
  }
  void Enabled() override;

  // Begins from the start.
  void Play();
  // No more are born; those that are there live on.
  void Stop();
  // Stops, and removes the particles.
  void Clear();
  // True until the last particle is gone. If it loops, that takes a `Stop`.
  bool Playing() const { return playing; }

  void Draw(Painter& painter) override;

  int number = 8;    // born evenly over each length
  float length = 0;  // 0: all at once; in a loop, again when the longest life is over
  float delay = 0;
  bool loop = false;
  bool autoplay = true;  // whenever its object is switched on

  Vec2 life{0.5f, 0.5f}, speed{1, 1}, size{0.2f, 0.2f};  // the size is the picture's width
  Vec2 angle, spin;
  bool aligned = false;  // the picture's right side points where the particle flies

  float direction = 90, spread = 360;
  Vec2 radius;  // born this far out in their direction,
  Vec2 area;    // and anywhere in a box of this width and height
  float gravity = 0, drag = 0;
  bool inWorld = false;  // they stay behind when the emitter moves

  std::vector<Color> colors;  // each takes one
  Gradient gradient;          // over its life
  Curve growth;               // its size over its life

  float simulationSpeed = 1;
  std::optional<int> seed;  // none: a new one for each play

 private:
  void Advance() override;
  double LastBirth() const;
  void DrawParticle(Painter& painter, int64_t index, float age) const;

  bool playing = false;
  double time = 0;
  std::optional<double> stoppedAt;
  uint64_t playSeed = 0;
  std::vector<Vec2> trail;  // where the emitter was in the last steps, newest first
};

}  // namespace engine
