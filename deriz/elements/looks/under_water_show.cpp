#include "deriz/elements/looks/under_water_show.h"

#include <cmath>

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"

namespace deriz {

void EliminateUnderWaterEffect::Draw(engine::Painter& painter) {
  const AreaShow* pond = object.Above<AreaShow>();
  if (!pond || !Shown()) return;
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  for (const Coord at : kAllCoords) {
    if (!pond->Cells()[at]) continue;
    // Each cell has a moment and a corner of its own, where no piece hides the glint.
    engine::Random own(at.h * MAX_GRID_WIDTH + at.w);
    const float phase = static_cast<float>(scene.clock.Stepped()) / period + own.Real(0, 1);
    const float swell = std::max(std::sin(2 * engine::kPi * phase) * 2 - 1, 0.0f);
    const engine::Vec2 corner = engine::Turned({0.26f, 0.26f}, 90.0f * static_cast<float>(own.Whole(0, 4)));
    AppendTurned(quads, *Shown(), PositionOf(at) + corner, engine::Vec2{size, size} * swell, 0, color);
  }
  painter.Draw(Shown(), quads);
}

void EliminateUnderWaterShow::SetUnderIce(const Grid<bool>& frozen) { object.Need<AreaShow>("ice").SetCells(frozen); }

}  // namespace deriz
