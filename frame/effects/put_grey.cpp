#include "frame/effects/put_grey.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"

namespace game::PutGrey {
namespace {

void SetMaterial(engine::Object& branch, bool includeInactive, const engine::MaterialRef& material) {
  for (engine::Image* image : branch.All<engine::Image>()) {
    if (includeInactive || image->object.ActiveInTree()) image->material = material;
  }
}

}  // namespace

void SetImagesToGray(engine::Ref<engine::Object> imagesParent, bool includeInactive) {
  if (!imagesParent) return;
  SetMaterial(*imagesParent, includeInactive, imagesParent->scene.stage.materials.Get("Material/ImageGreyShader"));
}

void SetImagesToNormal(engine::Ref<engine::Object> imagesParent, bool includeInactive) {
  if (imagesParent) SetMaterial(*imagesParent, includeInactive, nullptr);
}

}  // namespace game::PutGrey
