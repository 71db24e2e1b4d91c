#include "engine/draw/drawable.h"

#include "engine/core/scene.h"
#include "engine/draw/stage.h"

namespace engine {

void Drawable::Create() {
  if (!materialPath.empty() && !material) material = scene.stage.materials.Get(materialPath);
  if (!picture) SetPicture(pictureName);
}

void Drawable::SetPicture(std::string_view path) {
  if (picture && !path.empty() && path == pictureName) return;
  SetPicture(path.empty() ? nullptr : scene.stage.pictures.Get(path));
}

void Drawable::SetPicture(PictureRef shown) {
  picture = std::move(shown);
  pictureName = picture ? std::string_view(picture->name) : "";
  PictureChanged();
}

const Picture* Drawable::Shown() const {
  const Picture* main = material ? material->GetTexture(kMainTexture) : nullptr;
  return main ? main : picture.get();
}

Material& Drawable::OwnMaterial() {
  if (!material || material != ownMaterial.lock()) {
    ownMaterial = material = material ? material->Copy() : std::make_shared<Material>();
  }
  return *material;
}

}  // namespace engine
