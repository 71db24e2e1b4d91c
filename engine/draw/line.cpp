#include "engine/draw/line.h"

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/core/step.h"
#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"

namespace engine {

void Ribbon::DrawAlong(Painter& painter, std::span<const Vec2> points, bool inWorld) const {
  float whole = 0;
  for (size_t i = 1; i < points.size(); ++i) whole += Distance(points[i - 1], points[i]);
  if (whole <= 0) return;

  const Picture* shown = Shown();
  const Box page = shown ? shown->uv : Box{};
  std::vector<Vertex>& quads = painter.SpareQuads();
  Vertex right, left;
  Vec2 incoming;
  float gone = 0;
  for (size_t i = 0, next = 0; i < points.size(); i = next) {
    while (next < points.size() && points[next] == points[i]) ++next;
    const Vec2 segment = next < points.size() ? points[next] - points[i] : Vec2{};
    const Vec2 along = Normalized(incoming + Normalized(segment));
    const float share = gone / whole;
    const Vec2 toLeft = Vec2{-along.y, along.x} * (width / 2 * Lerp(1.0f, taper, share));
    const Color32 tint = Color32::From(gradient(share) * color);
    const auto uv = [&](float across) { return page.At(Vec2{share, across} * textureScale + textureOffset); };
    const Vertex nextRight{points[i] - toLeft, tint, uv(0)}, nextLeft{points[i] + toLeft, tint, uv(1)};
    if (i > 0) quads.insert(quads.end(), {right, nextRight, nextLeft, left});
    right = nextRight;
    left = nextLeft;
    incoming = Normalized(segment);
    gone += Length(segment);
  }
  if (inWorld) painter.UseWorld();
  painter.Draw(shown, quads);
}

void Trail::Enabled() {
  Clear();
  SetAdvancing(scene.devices.renderer.Draws());
}

void Trail::Advance() {
  points.insert(points.begin(), object.World().XY());
  points.resize(std::min<size_t>(points.size(), StepsFor(time) + 1));
}

}  // namespace engine
