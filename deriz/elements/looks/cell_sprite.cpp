#include "deriz/elements/looks/cell_sprite.h"

#include "engine/core/object.h"

namespace deriz {

std::string_view PictureWord(EliminateDirection direction) {
  constexpr std::string_view kWords[] = {"up", "down", "left", "right", ""};
  return kWords[ToInt(direction)];
}

engine::Sprite& AddCellSprite(engine::Object& parent, std::string_view picture, engine::Vec2 position) {
  engine::Object& object = parent.Add("sprite");
  object.SetPosition(position);
  auto& sprite = object.Add<engine::Sprite>();
  sprite.pixelsPerUnit = 1 / kCellPixel;
  sprite.SetPicture(picture);
  return sprite;
}

void AppendTurned(std::vector<engine::Vertex>& quads, const engine::Picture& picture, engine::Vec2 middle,
                  engine::Vec2 size, float angle, engine::Color color) {
  const size_t first = quads.size();
  engine::AppendQuad(quads, engine::Box::Around(size, {0.5f, 0.5f}), picture.uv, engine::Color32::From(color));
  const engine::Affine map = engine::Affine::From(middle, angle, {1, 1});
  for (size_t i = first; i < quads.size(); ++i) quads[i].position = map(quads[i].position);
}

}  // namespace deriz
