#include "deriz/elements/looks/collector_fold.h"

#include "deriz/elements/looks/cell_sprite.h"
#include "deriz/presentation/piece_look.h"
#include "deriz/words/piece_definition.h"
#include "engine/core/object.h"
#include "engine/draw/line.h"

namespace deriz {

void EliminateCollectorFold::SetSize(int width, int height) {
  size = engine::ToVec2(width, height) * GRID_SIDE_SIZE;
  ShowShare(1);

  const engine::Vec2 reach = size / 2 - engine::Vec2{seamMargin, seamMargin};
  const auto corners = engine::Box{-reach, reach}.Corners();
  const std::vector<engine::Line*> seams = object.Need("ant_line").All<engine::Line>();
  for (size_t side = 0; side < std::min(seams.size(), corners.size()); ++side) {
    const engine::Vec2 from = corners[side], to = corners[(side + 1) % corners.size()];
    seams[side]->points = {from, to};
    seams[side]->textureScale.x = std::round(Distance(from, to) / stitchLength);
  }
  if (width == 1 || height == 1) object.Need("label").SetScale(0.6f);
}

void EliminateCollectorFold::SetWanted(EliminateItemType type) const {
  const PieceDefinition* piece = FindDefinition(type);
  const bool isPiece = piece && piece->body != PieceBody::Bare;
  object.Need<engine::Sprite>("label/item")
      .SetPicture(isPiece ? PiecePicture(type, piece->totalLifeCount - 1) : TargetPicture(type));
}

engine::Routine EliminateCollectorFold::StartFold() {
  object.Need("label").SetActive(false);
  object.Need("ant_line").SetActive(false);
  object.Need("blanket2").SetActive(true);
  for (float rate = 1; rate > 0; rate -= engine::kStep * speed) {
    ShowShare(rate);
    co_await engine::NextStep{};
  }
}

void EliminateCollectorFold::ShowShare(float rate) const {
  auto& cloth = object.Need<engine::Sprite>("blanket1");
  cloth.size = {size.x, size.y * rate};
  cloth.object.SetPosition({0, (cloth.size.y - size.y) / 2});
  auto& roll = object.Need<engine::Sprite>("blanket2");
  roll.size = {size.x, roll.Size().y};
  roll.object.SetPosition({0, cloth.size.y - size.y / 2});
}

}  // namespace deriz
