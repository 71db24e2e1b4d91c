#include "levelflow/level_loaging_ui_form.h"

#include <stdexcept>

#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "frame/language/lauguage.h"

namespace game {
namespace {

void ShowAtItsSize(engine::Image& image, std::string_view picture) {
  image.SetPicture(picture);
  image.SetNativeSize();
}

}  // namespace

void LevelLoagingUIForm::Create() {
  if (pictures.empty() || secondPictures.size() != pictures.size() || texts.size() != pictures.size()) {
    throw std::runtime_error("every tip needs two pictures and a text");
  }
}

void LevelLoagingUIForm::Display() {
  BaseUIForm::Display();
  const int tip = scene.looks.Whole(0, static_cast<int>(pictures.size()));
  ShowAtItsSize(Bind<engine::Image>("First"), pictures[tip]);
  ShowAtItsSize(Bind<engine::Image>("Second"), secondPictures[tip]);
  Bind<Lauguage>("Tip").SetLauguageID(texts[tip]);
}

}  // namespace game
