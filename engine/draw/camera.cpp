#include "engine/draw/camera.h"

#include "engine/core/object.h"
#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/draw/visual.h"

namespace engine {
namespace {

constexpr Vec2 kReferenceCanvas{720, 1280};

}  // namespace

float PixelsPerCanvasUnit(const Scene& scene) {
  return std::min(scene.screen.width / kReferenceCanvas.x, scene.screen.height / kReferenceCanvas.y);
}

void Camera::Create() { scene.stage.Join(*this); }

Camera* Camera::Showing(const Object& object) {
  const Object* named = &object;
  while (named->layer.empty() && named->Parent()) named = named->Parent();
  const std::string_view layer = named->layer.empty() ? kDefaultLayer : named->layer;
  Camera* switchedOff = nullptr;
  for (Camera* camera : object.scene.stage.Cameras()) {
    if (!camera->Shows(layer)) continue;
    if (camera->IsOn()) return camera;
    if (!switchedOff) switchedOff = camera;
  }
  return switchedOff;
}

bool Camera::IsOn() const { return enabled && object.ActiveInTree(); }

float Camera::Size() const {
  return size > 0 ? size : scene.screen.height / PixelsPerCanvasUnit(scene) / kPixelsPerWorldUnit / 2;
}

void Camera::SetSize(float halfHeight) {
  size = halfHeight;
  resized.Raise();
}

float Camera::Aspect() const { return static_cast<float>(scene.screen.width) / scene.screen.height; }

Affine Camera::ViewToWorld() const {
  const Affine placed = object.ToWorld();
  return Affine::From(placed.origin, AngleOf(placed.xAxis), {Size() * Aspect(), Size()});
}

Vec2 Camera::ToScreen(Vec2 world) const { return (WorldToView()(world) + Vec2{1, 1}) * SizeOf(scene.screen) / 2; }

Vec2 Camera::ToWorld(Vec2 screen) const {
  return ViewToWorld()({screen.x * 2 / scene.screen.width - 1, screen.y * 2 / scene.screen.height - 1});
}

bool Camera::Shows(std::string_view layer) const { return std::ranges::find(layers, layer) != layers.end(); }

}  // namespace engine
