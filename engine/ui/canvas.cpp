#include "engine/ui/canvas.h"

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/ui/rect.h"

namespace engine {

void Canvas::Create() {
  if (!Rect::On(object)) Rect::Of(object).SetAnchors(Anchors::Stretch());
  if (Camera* found = FindCamera()) {
    SetCamera(*found);
  } else if (!cameraName.empty()) {
    scene.log.Warning(Format("{0} finds no camera {1}", object.Path(), cameraName));
  }
}

Camera* Canvas::FindCamera() const {
  for (const Object* above = &object; above; above = above->Parent()) {
    if (cameraName.empty() && above != &object && above->Get<Canvas>()) break;
    const Object* holder = cameraName.empty() || above->Name() == cameraName ? above : above->Search(cameraName);
    if (Camera* found = holder ? holder->Get<Camera>() : nullptr) return found;
  }
  return nullptr;
}

void Canvas::SetCamera(Camera& shownBy) {
  camera = shownBy;
  following = shownBy.resized.On([this] { FillView(); });
  if (!shownBy.Shows(object.layer) && !shownBy.layers.empty()) object.layer = shownBy.layers.front();
  FillView();
}

void Canvas::FillView() {
  if (!camera || !object.Parent()) return;
  Rect& rect = Rect::Of(object);
  const Vec2 size = SizeOf(scene.screen) / PixelsPerCanvasUnit(scene);
  rect.SetAnchors({});
  rect.SetPivot(Spot());
  rect.SetSizeDelta(size);
  const float parentScale = Length(object.Parent()->ToWorld().yAxis);
  object.SetScale(2 * camera->Size() / size.y / (parentScale > 0 ? parentScale : 1));
  object.SetWorld({camera->object.World().XY(), object.World().z});
}

void Canvas::Affect(Branch& branch) const {
  if (branch.canvas && Unsorted()) return;
  branch.canvas = this;
  branch.canvasZ = branch.z;
  if (!sortingLayer.empty()) branch.canvasLayer = sortingLayer;
}

void Group::Affect(Branch& branch) const {
  branch.alpha *= alpha;
  branch.touchable &= touchable;
}

void RectMask::Create() { Rect::Of(object); }

void RectMask::Affect(Branch& branch) const {
  const Box own = Rect::Of(object).Local().Through(branch.toWorld);
  branch.clip = branch.clip ? own.Within(*branch.clip) : own;
}

}  // namespace engine
