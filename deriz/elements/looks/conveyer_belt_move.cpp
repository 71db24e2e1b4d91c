#include "deriz/elements/looks/conveyer_belt_move.h"

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/draw/painter.h"

namespace deriz {

using engine::Lerp;
using engine::Vec2;

void EliminateConveyerBeltMove::SetMoveSegments(std::span<const Coord> path, bool closed) {
  isLoop = closed;
  const size_t count = path.size();
  for (size_t i = 0; i < count; ++i) {
    const Vec2 middle = PositionOf(path[i]);
    Vec2 in = Normalized(middle - PositionOf(path[(i + count - 1) % count]));
    Vec2 out = Normalized(PositionOf(path[(i + 1) % count]) - middle);
    // The ends of an open belt run straight.
    if (!closed && i == 0) in = out;
    if (!closed && i == count - 1) out = in;
    moveSegments.push_back({middle - in * (GRID_SIDE_SIZE / 2), middle, middle + out * (GRID_SIDE_SIZE / 2)});
  }
}

void EliminateConveyerBeltMove::Draw(engine::Painter& painter) {
  if (!Shown()) return;
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  for (const EliminateConveyerBeltSegment& segment : moveSegments) {
    const Vec2 behind = Lerp(segment.startPoint, segment.stayPoint, rate);
    const Vec2 ahead = Lerp(segment.stayPoint, segment.endPoint, rate);
    float scale = size;
    if (!isLoop && &segment == &moveSegments.front()) scale *= rate;
    if (!isLoop && &segment == &moveSegments.back()) scale *= 1 - rate;
    AppendTurned(quads, *Shown(), Lerp(behind, ahead, rate), Shown()->size * (scale / Shown()->size.y),
                 engine::AngleOf(ahead - behind), color);
  }
  painter.Draw(Shown(), quads);
}

}  // namespace deriz
