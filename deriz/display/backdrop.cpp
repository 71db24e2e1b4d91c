#include "deriz/display/backdrop.h"

#include <algorithm>

#include "deriz/board/pages/page.h"
#include "deriz/board/pages/page_background.h"
#include "deriz/manager/board_camera.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/level_run.h"
#include "deriz/manager/pages.h"
#include "deriz/presentation/background.h"
#include "deriz/presentation/mask_textures.h"
#include "deriz/presentation/messager.h"
#include "deriz/words/effect_names.h"
#include "deriz/words/item_names.h"
#include "engine/core/scene.h"
#include "engine/draw/camera.h"
#include "engine/draw/drawing.h"
#include "engine/draw/sprite.h"
#include "engine/draw/stage.h"

namespace deriz {
namespace {

using namespace EliminateConstant;

// Materials that are drawn only on cells read this mask. Without one they are drawn everywhere.
void SetGridMask(engine::Scene& scene, engine::PictureRef mask) {
  engine::Material& globals = scene.stage.materials.globals;
  globals.Set(GRID_MASK_TEXTURE_DEFAULT_VALUE_ID, mask ? 1.0f : 0.0f);
  globals.SetTexture(GRID_MASK_TEXTURE_ID, std::move(mask));
}

void CopyTint(const engine::Sprite& from, engine::Sprite& to) {
  if (!from.material) return;
  for (const char* name : {"_OffsetRed", "_OffsetGreen", "_OffsetBlue", "_MultiRed", "_MultiGreen", "_MultiBlue"}) {
    to.OwnMaterial().Set(name, from.material->Number(name));
  }
}

}  // namespace

// All three are children of the camera, so that they stand still on the screen while the board shakes.
Backdrop::Backdrop(LevelRun& run)
    : run(run),
      camera(run.manager.baseCamera),
      backgroundGO(run.manager.pool.GetInstance(LEVEL_BACKGROUND, camera.object)),
      backgroundCover(run.manager.pool.GetInstance(LEVEL_BACKGROUND_COVER, camera.object)),
      backgroundStaticGO(run.manager.pool.GetInstance(BACKGROUND_GRIDS_STATIC, camera.object, engine::Switched::Off)) {
  const engine::PictureRef picture = ChoosePicture();
  Fit(backgroundGO.Get(), picture);
  Fit(backgroundCover.Get(), picture);
  if (backgroundGO && backgroundCover) {
    CopyTint(backgroundGO->Need<engine::Sprite>("show"), backgroundCover->Need<engine::Sprite>("show"));
    backgroundCover->Need<EliminateMessager>().Forward("OnBGCoverAnimationHideDone",
                                                       [&manager = run.manager] { manager.CloseAdvance(); });
  }

  subscriptions.push_back(run.pages.started.On([this](EliminatePage& page) { ReplaceGridsBackground(page); }));
  subscriptions.push_back(run.pages.leaving.On([this] { Unbake(); }));
  subscriptions.push_back(run.shake.shaking.On([this](bool shaking) { OnShake(shaking); }));
}

Backdrop::~Backdrop() {
  SetGridMask(run.scene, nullptr);
  for (const auto& object : {backgroundGO, backgroundCover, backgroundStaticGO}) {
    if (object) object->Destroy();
  }
}

engine::PictureRef Backdrop::ChoosePicture() const {
  const EliminateSettings& settings = run.settings;
  if (!settings.backgroundSprite.empty()) return run.scene.stage.pictures.Get(settings.backgroundSprite);
  if (!backgroundStaticGO) return nullptr;
  return backgroundStaticGO->Need<EliminateBackground>().BackgroundSprite(settings.backgroundName);
}

// The picture covers the screen and keeps its shape.
void Backdrop::Fit(engine::Object* object, const engine::PictureRef& picture) const {
  if (!object || !picture) return;
  auto& sprite = object->Need<engine::Sprite>("show");
  sprite.SetPicture(picture);
  const engine::Vec2 view = ScreenScale(camera);
  object->SetScale(std::max(view.x / sprite.Size().x, view.y / sprite.Size().y));
}

void Backdrop::ReplaceGridsBackground(EliminatePage& page) {
  if (!backgroundGO || !backgroundStaticGO) return;
  CreateGridsMaskTexture(camera, backgroundGridMaskRenderTexture);
  run.scene.drawing.Render(camera, {std::string(kBackdropLayer), std::string(LAYER_GRID)},
                           backgroundMergeRenderTexture);
  SetGridMask(run.scene, backgroundGridMaskRenderTexture);

  auto merged = std::make_shared<engine::Picture>(*backgroundMergeRenderTexture);
  merged->opaque = true;
  const engine::Vec2 view = ScreenScale(camera);
  backgroundStaticGO->Need<engine::Sprite>().SetPicture(std::move(merged));
  backgroundStaticGO->SetScale(view);
  page.Background().SetGridBackground(backgroundGridMaskRenderTexture, view.x, view.y);
  page.Background().HideBackgroundStaticPieces();
  bakedPage = &page;
  ShowBaked(true);
}

void Backdrop::Unbake() {
  if (!bakedPage) return;
  SetGridMask(run.scene, nullptr);
  bakedPage->Background().ShowPageGridBackground(false);
  bakedPage->Background().ShowBackgroundStaticPieces();
  bakedPage = nullptr;
  ShowBaked(false);
}

void Backdrop::OnShake(bool shaking) {
  if (!bakedPage) return;
  bakedPage->Background().ShowPageGridBackground(shaking);
  ShowBaked(!shaking);
}

void Backdrop::ShowBaked(bool show) {
  backgroundStaticGO->SetActive(show);
  backgroundGO->SetActive(!show);
}

}  // namespace deriz
