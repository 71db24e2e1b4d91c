#include "engine/draw/sprite.h"

#include "engine/draw/painter.h"

namespace engine {

Vec2 Sprite::Size() const { return size != Vec2{} || !Shown() ? size : Shown()->size / pixelsPerUnit; }

void Sprite::Draw(Painter& painter) {
  const Picture* shown = Shown();
  const Box box = Box::Around(Size(), pivot);
  if (!shown || !painter.Sees(box)) return;
  std::vector<Vertex>& quads = painter.SpareQuads();
  AppendPicture(quads, *shown, box, 1 / pixelsPerUnit, *this, Color32::From(color));
  painter.Draw(shown, quads);
}

}  // namespace engine
