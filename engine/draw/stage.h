#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/event.h"
#include "engine/core/ref.h"
#include "engine/draw/font.h"
#include "engine/draw/material.h"
#include "engine/draw/page_keeper.h"

namespace engine {

class Camera;
class DrawList;
class Painter;
class Renderer;

// The drawing side of a scene: `scene.stage`.
class Stage {
 public:
  Stage(Scene& scene, Renderer& renderer);
  ~Stage();

  // Draws the scene and writes the screen as a PNG file. Throws where the renderer has no pixels.
  void Screenshot(const std::string& path);
  // Fills `target` with `source` as seen through `material`, making it if it is none.
  void Copy(const Picture& source, PictureRef& target, const Material& material);

  // Lowest order first, those that are off included.
  std::span<Camera* const> Cameras();

  // What the screen shows as the scene stands now. Headless it is clear.
  PictureRef TakePicture();

  // For the scene and its cameras.
  void Draw();
  void Render(const Camera& camera, const std::vector<std::string>& layers, PictureRef& target);
  void Join(Camera& camera);

  // What happens now is worth every picture, and so are the next ten seconds. After them the stage rests: something
  // always sways, but a window that draws only half of its pictures spares the battery.
  void Stir();
  bool Rests() const;

  PageKeeper pages;
  Pictures pictures;
  Materials materials;
  Fonts fonts;
  // A window has shown a picture, which took so many seconds of the wall clock. Headless, only the pilot raises it.
  Event<float> presented;

 private:
  void DrawTo(Texture* target);

  Scene& scene;
  Renderer& renderer;
  std::unique_ptr<DrawList> list;
  std::unique_ptr<Painter> painter;
  std::vector<Ref<Camera>> joined;
  std::vector<Camera*> cameras;
  double stirred = 0;
};

}  // namespace engine
