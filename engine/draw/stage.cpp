#include "engine/draw/stage.h"

#include "engine/core/scene.h"
#include "engine/draw/camera.h"

namespace engine {
namespace {

constexpr double kSecondsToRest = 10;

}  // namespace

void Stage::Wake() { wokenAt = scene.clock.Real(); }

bool Stage::IsResting() const { return scene.clock.Real() > wokenAt + kSecondsToRest; }

void Stage::Join(Camera& camera) {
  // A run that neither draws nor is touched never asks for the cameras.
  std::erase_if(joined, [](const Ref<Camera>& known) { return !known; });
  joined.emplace_back(camera);
}

std::span<Camera* const> Stage::Cameras() {
  std::erase_if(joined, [](const Ref<Camera>& camera) { return !camera; });
  cameras.clear();
  for (const Ref<Camera>& camera : joined) {
    cameras.insert(std::ranges::upper_bound(cameras, camera->order, {}, &Camera::order), camera.Get());
  }
  return cameras;
}

}  // namespace engine
