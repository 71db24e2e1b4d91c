#include "deriz/elements/looks/cord_show.h"

#include <algorithm>
#include <cmath>

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/painter.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

using Direction = EliminateDirection;

engine::Side SideOf(Direction direction) {
  constexpr engine::Side kSides[] = {engine::Side::Top, engine::Side::Bottom, engine::Side::Left, engine::Side::Right};
  return kSides[ToInt(direction)];
}

// "left_up", "up_down": left before right before up before down.
std::string JointOf(Direction a, Direction b) {
  const auto rank = [](Direction direction) { return (ToInt(direction) + 2) % 4; };
  if (rank(a) > rank(b)) std::swap(a, b);
  return engine::Format("{0}_{1}", PictureWord(a), PictureWord(a == b ? OppositeDirection(a) : b));
}

}  // namespace

void CordShow::SetPath(std::span<const Coord> cells) {
  object.SetActive(cells.size() > 1);
  if (cells.size() < 2) return;
  for (const Coord at : cells) path.push_back(at - cells.front());
  end.Set(static_cast<float>(path.size() - 1));
  PlaceEnds();
}

void CordShow::MoveStart(float index, double seconds) {
  start.To(index, scene.clock.Stepped(), seconds);
  Run(Carry(seconds));
}

void CordShow::MoveEnd(float index, double seconds) {
  end.To(index, scene.clock.Stepped(), seconds);
  Run(Carry(seconds));
}

engine::Routine CordShow::Carry(double seconds) {
  for (int64_t steps = engine::StepsFor(seconds); steps > 0; --steps) {
    co_await engine::NextStep{};
    PlaceEnds();
  }
}

void CordShow::PlaceEnds() {
  PlaceEnd("start", startHead, start.At(scene.clock.Stepped()), /*facesOn=*/true);
  PlaceEnd("end", endHead, end.At(scene.clock.Stepped()), /*facesOn=*/false);
}

void CordShow::PlaceEnd(std::string_view name, const std::string& head, float index, bool facesOn) const {
  engine::Object* carried = object.Find(name);
  if (!carried) return;
  // The stretch that it is on, or that it faces.
  const int stretch = std::clamp(static_cast<int>(facesOn ? std::floor(index) : std::ceil(index) - 1), 0,
                                 static_cast<int>(path.size()) - 2);
  carried->SetPosition(
      Lerp(PositionOf(path[stretch]), PositionOf(path[stretch + 1]), index - static_cast<float>(stretch)));
  if (head.empty()) return;
  const Direction facing = facesOn ? DirectionFrom(stretch, stretch + 1) : DirectionFrom(stretch + 1, stretch);
  carried->Need<engine::Sprite>().SetPicture(engine::Format("{0}_{1}", head, PictureWord(facing)));
}

void CordShow::Draw(engine::Painter& painter) {
  const float from = start.At(scene.clock.Stepped()), to = end.At(scene.clock.Stepped());
  const int last = static_cast<int>(path.size()) - 1;
  for (int i = 0; i <= last; ++i) {
    // How far the cord reaches back and on from the middle of this cell.
    const float back = static_cast<float>(i) - from, on = to - static_cast<float>(i);
    if (back >= 0.5f && on >= 0.5f) {
      DrawPiece(painter, i, JointOf(DirectionFrom(i, i - 1), DirectionFrom(i, i + 1)));
      continue;
    }
    if (i > 0) DrawHalf(painter, i, DirectionFrom(i, i - 1), -on, back);
    if (i < last) DrawHalf(painter, i, DirectionFrom(i, i + 1), -back, on);
  }
}

// Draws what lies between two distances from the middle of a cell, towards one of its sides.
void CordShow::DrawHalf(engine::Painter& painter, int index, Direction side, float inner, float outer) const {
  if (std::max(inner, 0.0f) >= std::min(outer, 0.5f)) return;
  engine::PictureShape cut;
  cut.fillFrom = SideOf(inner > 0 ? side : OppositeDirection(side));
  cut.fill = inner > 0 ? 0.5f - inner : std::min(0.5f + outer, 1.0f);
  DrawPiece(painter, index, PictureWord(side), cut);
}

void CordShow::DrawPiece(engine::Painter& painter, int index, std::string_view shape, engine::PictureShape cut) const {
  // A little larger than its cell, so that no seam shows.
  constexpr engine::Vec2 kHalf{GRID_SIDE_SIZE / 2 + kCellPixel, GRID_SIDE_SIZE / 2 + kCellPixel};
  const engine::PictureRef picture = scene.stage.pictures.Get(engine::Format("objects/{0}_{1}", cord, shape));
  const engine::Vec2 middle = PositionOf(path[index]);
  std::vector<engine::Vertex>& quads = painter.SpareQuads();
  AppendPicture(quads, *picture, {middle - kHalf, middle + kHalf}, kCellPixel, cut, engine::Color32::From(color));
  painter.Draw(picture.get(), quads);
}

}  // namespace deriz
