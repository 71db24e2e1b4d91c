#include "deriz/elements/looks/wind_show.h"

#include <algorithm>

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"

namespace deriz {

void WindShow::Blow(const WindMap& wave) {
  map = wave;
  startTime = scene.clock.Stepped();
  endTime = startTime + std::ranges::max(map.delays) + 1;
}

bool WindShow::IsBlowing() const { return !engine::Reached(scene.clock.Stepped(), endTime); }

void WindShow::Draw(engine::Painter& painter) {
  if (!IsBlowing() || !Shown()) return;
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  for (const Coord at : kAllCoords) {
    const float t = static_cast<float>(scene.clock.Stepped() - startTime) - map.delays[at];
    if (map.directions[at] == EliminateDirection::None || t < 0 || t > 1) continue;
    const engine::Vec2 along = Normalized(PositionOf(Offset(map.directions[at])));
    const engine::Vec2 size = Shown()->size * (scales(t) / engine::kPixelsPerWorldUnit);
    AppendTurned(quads, *Shown(), PositionOf(at) + along * moves(t), size, engine::AngleOf(along),
                 color * engine::Color{1, 1, 1, alphas(t)});
  }
  painter.Draw(Shown(), quads);
}

}  // namespace deriz
