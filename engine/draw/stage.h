#pragma once

#include <span>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/ref.h"
#include "engine/draw/font.h"
#include "engine/draw/material.h"
#include "engine/draw/page_keeper.h"

namespace engine {

class Camera;

// What a scene is drawn with: `scene.stage`.
class Stage {
 public:
  explicit Stage(Scene& scene) : pictures(scene, pages), materials(scene, pictures), fonts(scene), scene(scene) {}

  // Lowest order first, those that are off included.
  std::span<Camera* const> Cameras();
  // Each new camera calls it.
  void Join(Camera& camera);

  // Has every frame drawn for the next ten seconds. After that the stage rests: something always moves, but a window
  // that draws only every second frame saves battery.
  void Wake();
  bool IsResting() const;

  PageKeeper pages;
  Pictures pictures;
  Materials materials;
  Fonts fonts;
  // A window has shown a frame, which took this many seconds of the wall clock. Headless, the pilot and tests raise it.
  Event<float> presented;

 private:
  Scene& scene;
  std::vector<Ref<Camera>> joined;
  std::vector<Camera*> cameras;
  double wokenAt = 0;
};

}  // namespace engine
