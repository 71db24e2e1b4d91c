#include "frame/effects/put_grey.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "engine/ui/ui.h"

namespace game::PutGrey {
namespace {

void Set(engine::Object& branch, bool includeInactive, const engine::MaterialRef& material,
         std::optional<engine::Color> outline) {
  for (engine::Image* image : branch.All<engine::Image>()) {
    if (includeInactive || image->object.ActiveInTree()) image->material = material;
  }
  for (engine::Text* text : branch.All<engine::Text>()) {
    if (includeInactive || text->object.ActiveInTree()) text->mutedOutline = outline;
  }
}

}  // namespace

void SetImagesToGray(engine::Ref<engine::Object> imagesParent, bool includeInactive) {
  if (!imagesParent) return;
  engine::Scene& scene = imagesParent->scene;
  Set(*imagesParent, includeInactive, scene.stage.materials.Get("Material/ImageGreyShader"),
      scene.ui.Style("buttonGrey").outline);
}

void SetImagesToNormal(engine::Ref<engine::Object> imagesParent, bool includeInactive) {
  if (imagesParent) Set(*imagesParent, includeInactive, nullptr, std::nullopt);
}

}  // namespace game::PutGrey
