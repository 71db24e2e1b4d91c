#include "engine/draw/particles.h"

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture_quads.h"
#include "engine/draw/renderer.h"

namespace engine {
namespace {

constexpr int64_t kMaxAlive = 4096;

float Longest(Vec2 range) { return std::max(range.x, range.y); }

}  // namespace

void Particles::Enabled() {
  if (autoplay) Play();
}

void Particles::Play() {
  playing = true;
  time = 0;
  stoppedAt.reset();
  trail.clear();
  playSeed = seed ? *seed : scene.looks.Bits();
  SetAdvancing(true);
}

void Particles::Stop() {
  if (!stoppedAt) stoppedAt = time;
}

void Particles::Clear() {
  playing = false;
  SetAdvancing(false);
}

double Particles::LastBirth() const {
  const double planned = loop ? INFINITY : delay + length;
  return std::min(planned, stoppedAt.value_or(INFINITY));
}

void Particles::Advance() {
  time += kStepSeconds * simulationSpeed;
  if (inWorld && simulationSpeed > 0 && scene.devices.renderer.Draws()) {
    trail.insert(trail.begin(), object.World().XY());
    trail.resize(std::min<size_t>(trail.size(), StepsFor(Longest(life) / simulationSpeed) + 1));
  }
  if (Reached(time, LastBirth() + Longest(life))) Clear();
}

void Particles::Draw(Painter& painter) {
  if (!playing || number <= 0 || time < delay || LastBirth() < delay) return;
  if (inWorld) painter.UseWorld();
  // A burst that loops comes again when its longest life is over.
  const double round = length > 0 ? length : std::max(Longest(life), kStep);
  const auto birth = [&](int64_t index) { return length > 0 ? index * round / number : index / number * round; };
  const auto bornBy = [&](double moment) -> int64_t {
    if (moment < 0) return 0;
    const int64_t count = length > 0 ? int64_t(moment / round * number) + 1 : (int64_t(moment / round) + 1) * number;
    return loop ? count : std::min<int64_t>(count, number);
  };
  const int64_t end = bornBy(std::min(time, LastBirth()) - delay);
  for (int64_t index = std::max(bornBy(time - delay - Longest(life)), end - kMaxAlive); index < end; ++index) {
    DrawParticle(painter, index, time - delay - birth(index));
  }
}

void Particles::DrawParticle(Painter& painter, int64_t index, float age) const {
  Random random(Random(playSeed + index).Bits());
  const auto draw = [&](Vec2 range) { return random.Real(range.x, range.y); };
  const float lived = age / draw(life);
  if (!(lived < 1)) return;

  // Each takes a slice of the spread, in an order that looks random, so that a handful doesn't fly all one way.
  constexpr double kGoldenShare = 0.6180339887;
  const float slice = std::fmod(index * kGoldenShare + playSeed % 97 / 97.0 + draw({0, 0.5f}) / number, 1);
  const Vec2 outward = Turned({1, 0}, direction + spread * (slice - 0.5f));
  const Vec2 thrown = outward * draw(speed), pull{0, -gravity};
  const float coasted = drag > 0 ? (1 - std::exp(-drag * age)) / drag : age;
  Vec2 position = outward * draw(radius) + thrown * coasted + pull * (age * age / 2);
  position += area * Vec2{draw({-0.5f, 0.5f}), draw({-0.5f, 0.5f})};

  float turned = draw(angle);
  turned += draw(spin) * age;
  if (aligned) turned += AngleOf(thrown * std::exp(-drag * age) + pull * age);
  const float width = draw(size) * (growth.keys.empty() ? 1 : growth(lived));
  const Color own = colors.empty() ? Color() : colors[random.Whole(0, colors.size())];

  Affine map = Affine::From(position, turned, {width, width});
  if (inWorld) {
    Affine emitter = object.ToWorld();
    if (!trail.empty())
      emitter.origin = trail[std::min<size_t>(age / simulationSpeed * kStepsPerSecond, trail.size() - 1)];
    map = emitter * map;
  }
  const Picture* shown = Shown();
  std::vector<Vertex>& quad = painter.SpareQuads();
  AppendQuad(quad, Box::Around({1, shown ? shown->size.y / shown->size.x : 1}, Spot()), shown ? shown->uv : Box{},
             Color32::From(color * own * gradient(lived)));
  for (Vertex& corner : quad) corner.position = map(corner.position);
  painter.Draw(shown, quad);
}

}  // namespace engine
