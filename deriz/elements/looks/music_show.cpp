#include "deriz/elements/looks/music_show.h"

#include <cmath>

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"
#include "engine/draw/stage.h"

namespace deriz {

void MusicShow::SetSource(Coord phonograph, EliminateDirection direction) {
  along = Normalized(PositionOf(Offset(direction)));
  mouth = PositionOf(phonograph) + along * (GRID_SIDE_SIZE / 2);
}

void MusicShow::SetReach(int gridCount, bool playSpreadAnimation) {
  const float seconds = !playSpreadAnimation ? 0 : gridCount > 0 ? growTime : hideTime;
  reach.To(static_cast<float>(gridCount), scene.clock.Stepped(), seconds);
}

void MusicShow::Draw(engine::Painter& painter) {
  const float cells = reach.At(scene.clock.Stepped());
  if (cells <= 0) return;
  DrawStrip(painter, cells * GRID_SIDE_SIZE, 0, bandWidth, color);
  for (const float aside : lines) DrawStrip(painter, cells * GRID_SIDE_SIZE, aside, lineWidth, lineColor);

  for (size_t i = 0; static_cast<float>(i) < cells && !notes.empty(); ++i) {
    const auto cell = static_cast<float>(i);
    const float bob = std::sin(static_cast<float>(scene.clock.Stepped()) * noteWaveSpeed + 2 * cell) * noteWaveRange;
    const engine::Vec2 position = mouth + along * ((cell + 0.8f) * GRID_SIDE_SIZE) + engine::Turned(along, 90) * bob;
    const engine::PictureRef note = scene.stage.pictures.Get(notes[i % notes.size()]);
    std::vector<engine::Vertex>& quads = painter.SpareQuads();
    AppendTurned(quads, *note, position, {noteSize, noteSize}, 0, {1, 1, 1, engine::Clamp01(cells - cell)});
    painter.Draw(note.get(), quads);
  }
}

void MusicShow::DrawStrip(engine::Painter& painter, float length, float aside, float width, engine::Color tint) const {
  const engine::Box strip{{0, aside - width / 2}, {length, aside + width / 2}};
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  engine::AppendQuad(quads, strip.Through(engine::Affine::From(mouth, engine::AngleOf(along), {1, 1})), {},
                     engine::Color32::From(tint));
  painter.Draw(nullptr, quads);
}

}  // namespace deriz
