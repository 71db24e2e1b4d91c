#include "engine/ui/image.h"

#include "engine/draw/painter.h"

namespace engine {
namespace {

Box FitInto(Box room, Vec2 size, Vec2 pivot) {
  return Box::Around(size * std::min(room.Width() / size.x, room.Height() / size.y), pivot);
}

}  // namespace

Graphic& Image::MakeTouchable(Object& object) {
  Graphic* graphic = object.Get<Graphic>();
  if (!graphic) {
    graphic = &object.Add<Image>();
    graphic->SetAlpha(0);
  }
  graphic->touchable = true;
  return *graphic;
}

void Image::SetNativeSize() {
  if (GetPicture()) GetRect().SetSize(GetPicture()->size);
}

void Image::PictureChanged() {
  if (GetRect().Unsized()) SetNativeSize();
}

void Image::Build(std::vector<Vertex>& quads) {
  const Picture* shown = Shown();
  const Box room = GetRect().Local();
  const Color32 tint = Color32::From(color);
  if (!shown) return AppendPicture(quads, {.size = {1, 1}}, room, 1, *this, tint);
  if (tiled) {
    const Vec2 tile = shown->size * sliceScale;
    return AppendQuad(quads, room, {{0, 0}, {room.Width() / tile.x, room.Height() / tile.y}}, tint);
  }
  const Box box = keepAspect ? FitInto(room, shown->size, GetRect().Pivot()) : room;
  AppendPicture(quads, *shown, box, sliceScale, *this, tint);
}

void Image::Draw(Painter& painter) {
  if (!painter.Sees(GetRect().Local())) return;
  std::vector<Vertex>& quads = painter.SpareQuads();
  Build(quads);
  if (!HasEffects()) return painter.Draw(Shown(), quads);
  std::vector<MeshVertex>& triangles = painter.SpareTriangles();
  ApplyEffects(quads, triangles);
  painter.Draw(Shown(), triangles);
}

}  // namespace engine
