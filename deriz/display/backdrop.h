#pragma once

#include <vector>

#include "engine/core/hold.h"
#include "engine/core/ref.h"
#include "engine/draw/picture.h"

namespace engine {
class Camera;
class Object;
}  // namespace engine

namespace deriz {

class EliminatePage;
class LevelRun;

// What lies behind the pieces. Background, frame and cells are hundreds of sprites that never change, so they are baked
// when a page starts: all into one picture, and the cells into another for shakes. The live cells only come back while
// the board slides.
class Backdrop {
 public:
  explicit Backdrop(LevelRun& run);
  ~Backdrop();

 private:
  engine::PictureRef ChoosePicture() const;
  void Fit(engine::Object* object, const engine::PictureRef& picture) const;
  void ReplaceGridsBackground(EliminatePage& page);
  void Unbake();
  void OnShake(bool shaking);
  void ShowBaked(bool show);

  LevelRun& run;
  engine::Camera& camera;
  engine::Ref<engine::Object> backgroundGO, backgroundCover, backgroundStaticGO;
  engine::PictureRef backgroundGridMaskRenderTexture, backgroundMergeRenderTexture;
  EliminatePage* bakedPage = nullptr;
  std::vector<engine::Hold> subscriptions;
};

}  // namespace deriz
