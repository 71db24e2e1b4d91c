#include "deriz/elements/looks/jigsaw_show.h"

#include "deriz/elements/looks/cell_sprite.h"
#include "engine/core/format.h"
#include "engine/core/object.h"
#include "engine/motion/clip_player.h"

namespace deriz {

void JigsawShow::SetSize(int columns, int rows) {
  width = columns;
  height = rows;
  object.Need<engine::Sprite>("panel").size = panelSizeAdd + engine::ToVec2(columns, rows) * GRID_SIDE_SIZE;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      Add(object.Need("panel/places"), row, column, placeColor).SetScale(placeScale);
    }
  }
}

void JigsawShow::AddPiece(int row, int column) const { Add(object.Need("pieces"), row, column, {}); }

engine::Object& JigsawShow::Add(engine::Object& parent, int row, int column, engine::Color color) const {
  const std::string_view across = column == 0 ? "left" : column == width - 1 ? "right" : "center";
  const std::string_view down = row == 0 ? "top" : row == height - 1 ? "bottom" : "middle";
  const engine::Vec2 position = PositionOf({-row, column}) - PositionOf({1 - height, width - 1}) / 2;
  engine::Sprite& piece = AddCellSprite(parent, engine::Format("objects/jigsaw_{0}_{1}", across, down), position);
  piece.SetColor(color);
  return piece.object;
}

void JigsawShow::Celebrate(float seconds) const {
  auto& player = object.Need<engine::ClipPlayer>("pieces");
  player.speed = player.Play("done") / seconds;
}

std::vector<engine::Vec3> JigsawShow::HidePanel() const {
  object.Need("panel").SetActive(false);
  std::vector<engine::Vec3> positions;
  for (const engine::Object* piece : object.Need("pieces").Children()) positions.push_back(piece->World());
  return positions;
}

}  // namespace deriz
