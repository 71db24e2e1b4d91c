#include "deriz/presentation/mask_textures.h"

#include "deriz/words/item_names.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

// A mask has no fine detail, and half the screen's pixels each way take a quarter of the memory.
engine::PictureRef& Filled(engine::PictureRef& slot, engine::Scene& scene) {
  if (!slot) slot = CreateRenderTexture(scene, scene.screen.width / 2, scene.screen.height / 2);
  return slot;
}

}  // namespace

engine::PictureRef CreateRenderTexture(engine::Scene& scene, int width, int height) {
  return scene.stage.pictures.MakeTarget(width, height);
}

void CreateGridsMaskTexture(const engine::Camera& maskCamera, engine::PictureRef& maskTexture) {
  engine::Scene& scene = maskCamera.scene;
  scene.drawing.Render(maskCamera, {std::string(EliminateConstant::LAYER_GRID)}, Filled(maskTexture, scene));
}

void CreateItemMergeTexture(const engine::Camera& maskCamera, engine::PictureRef& mergeTexture) {
  engine::Scene& scene = maskCamera.scene;
  scene.drawing.Render(maskCamera, {std::string(EliminateConstant::LAYER_HOLE)}, Filled(mergeTexture, scene));
}

void CreateTutoralMask(const engine::Camera& maskCamera, const engine::Material& maskMaterial,
                       engine::PictureRef& tutoralMask) {
  engine::PictureRef holes;
  CreateItemMergeTexture(maskCamera, holes);
  engine::Material cutting = maskMaterial;
  cutting.SetTexture("_MaskTex", holes);
  const engine::Picture* sheet = cutting.GetTexture(engine::kMainTexture);
  maskCamera.scene.drawing.Copy(sheet ? *sheet : *holes, Filled(tutoralMask, maskCamera.scene), cutting);
}

}  // namespace deriz
