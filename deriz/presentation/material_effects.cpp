#include "deriz/presentation/material_effects.h"

#include "deriz/presentation/activity_send.h"
#include "deriz/presentation/line_mesh.h"
#include "deriz/presentation/mesh_effects.h"
#include "deriz/words/settings.h"
#include "engine/content/assets.h"
#include "engine/core/clock.h"
#include "engine/core/scene.h"
#include "engine/draw/line.h"
#include "engine/draw/mesh.h"
#include "engine/draw/stage.h"
#include "engine/ui/text.h"

namespace deriz {
namespace {

// The texture repeats, so going back to 1 is not seen, and keeps the offset small enough to be exact.
float Scrolled(float offset, float speed) { return offset > 2 || offset < 0 ? 1 : offset + speed; }

}  // namespace

std::shared_ptr<SharedLooks::Scrolling> SharedLooks::GetSharedInstanceMaterial(
    const engine::MaterialRef& originMaterial) {
  std::shared_ptr<Scrolling>& copy = OriginMaterialtoSharedMaterial[originMaterial];
  if (!copy) copy = std::make_shared<Scrolling>(originMaterial->Copy());
  return copy;
}

void UVMove::Start() {
  auto* drawable = object.Get<engine::Drawable>();
  if (!drawable || !drawable->material) return;
  shared = instance.GetSharedInstanceMaterial(drawable->material);
  drawable->material = shared->material;
}

void UVMove::Enabled() {
  if (auto* trail = object.Get<engine::Trail>()) trail->Clear();
}

void UVMove::Update() {
  const int64_t step = scene.clock.Steps();
  if (!shared || std::exchange(shared->movedInStep, step) == step || !Run) return;
  engine::Vec2& offset = shared->material->textureOffset;
  if (horizontal) offset.x = Scrolled(offset.x, horizontalSpeed);
  if (vertical) offset.y = Scrolled(offset.y, verticalSpeed);
}

void EliminateFont::SetFont() {
  auto* text = object.Get<engine::Text>();
  if (!text || !text->FontPath().empty() || fontType == FontType::None) return;
  text->SetFont(fontType == FontType::Digit ? settings.digitFont : settings.wordFont);
}

std::span<const std::string_view> EnumNames(EliminateFont::FontType) {
  static constexpr std::string_view kNames[] = {"None", "Digit", "Word"};
  return kNames;
}

void EliminateGrabPass::Start() {
  if (!isGrabPass) return;
  shared.grabPass = object;
  object.SetActive(false);
}

void EliminateGrabPass::Update() {
  if (isGrabPass) object.SetActive(false);
}

void EliminateGrabPass::LateUpdate() {
  if (!isGrabPass && shared.grabPass) shared.grabPass->SetActive(true);
}

void EliminateMask::Create() {
  maskMaterial = scene.stage.materials.Get(materialPath);
  if (!maskMaterial) maskMaterial = std::make_shared<engine::Material>();
}

void EliminateMaterialHook::SetCollectBlanketMaterialCover(engine::PictureRef texture) const {
  const engine::MaterialRef material = scene.stage.materials.Get(collectorBlanketMaterial);
  if (material) material->SetTexture("_CoverTex", std::move(texture));
}

void SortingOrderEditor::Start() {
  auto* mesh = object.Get<engine::Mesh>();
  if (!mesh) return;
  if (!sortingLayerName.empty()) mesh->sortingLayer = sortingLayerName;
  mesh->order = sortingOrder;
}

void RegisterLookComponents(engine::Assets& assets, SharedLooks& shared, const EliminateSettings& settings) {
  assets.Register<UVMove>("UVMove", shared);
  assets.Register<EliminateFont>("EliminateFont", settings);
  assets.Register<EliminateGrabPass>("EliminateGrabPass", shared);
  assets.Register<EliminateMask>("EliminateMask");
  assets.Register<EliminateMaterialHook>("EliminateMaterialHook");
  assets.Register<SortingOrderEditor>("SortingOrderEditor");
  assets.Register<OutlineExtension>("OutlineExtension");
  assets.Register<TextGradient>("EliminateTextGradient");  // forms have a gradient of their own
  assets.Register<EliminateLineMesh>("EliminateLineMesh");
  assets.Register<EliminateActivitySend>("EliminateActivitySend");
}

}  // namespace deriz
