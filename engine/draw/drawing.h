#pragma once

#include <string>
#include <vector>

#include "engine/draw/draw_list.h"
#include "engine/draw/painter.h"
#include "engine/draw/picture.h"

namespace engine {

class Camera;
class Stage;

// Draws what is on the stage onto the screen or into pictures: `scene.drawing`. If a `target` is null, a picture is
// made for it, which stays transparent where the renderer doesn't draw.
class Drawing {
 public:
  Drawing(Scene& scene, Stage& stage, Renderer& renderer);

  // Only the scene calls it.
  void Draw();
  // Draws the scene and writes the screen as a PNG file. Throws where the renderer has no pixels.
  void Screenshot(const std::string& path);
  // Draws these layers, as they are now, through a camera that need not be on.
  void Render(const Camera& camera, const std::vector<std::string>& layers, PictureRef& target);
  // Fills `target` with `source` as seen through `material`.
  void Copy(const Picture& source, PictureRef& target, const Material& material);
  // Whether the screen is being drawn. If it isn't, nobody needs a picture of what disappears from it.
  bool IsWatched() const;
  // What the screen would show now.
  PictureRef TakePicture();
  // The same for this branch alone; none where no camera shows it.
  PictureRef TakePicture(const Object& branch);

 private:
  void DrawTo(Texture* target);

  Scene& scene;
  Stage& stage;
  Renderer& renderer;
  DrawList list;
  Painter painter;
  double lastDrawn = -10;  // in seconds of steps
};

}  // namespace engine
