#include "levelflow/entry/level_loaging_ui_form.h"

#include <stdexcept>

#include "engine/core/scene.h"
#include "engine/ui/image.h"
#include "frame/forms/awning.h"
#include "frame/language/lauguage.h"

namespace game {
namespace {

// Includes the awning's fall. The tip must be gone before the board takes its first move.
constexpr double kSecondsToRead = 0.95;

void ShowAtItsSize(engine::Image& image, std::string_view picture) {
  image.SetPicture(picture);
  image.SetNativeSize();
}

}  // namespace

void LevelLoagingUIForm::Create() {
  if (pictures.empty() || secondPictures.size() != pictures.size() || texts.size() != pictures.size()) {
    throw std::runtime_error("every tip needs two pictures and a text");
  }
  sign = Bind("Sign");
  image = Bind<engine::Image>("First");
  secondImage = Bind<engine::Image>("Second");
  caption = Bind<Lauguage>("Tip");
}

void LevelLoagingUIForm::Display() {
  BaseUIForm::Display();
  const int tip = scene.looks.Whole(0, static_cast<int>(pictures.size()));
  ShowAtItsSize(*image, pictures[tip]);
  ShowAtItsSize(*secondImage, secondPictures[tip]);
  caption->SetLauguageID(texts[tip]);
  Awning::Of(context).ShowSign(*sign, kSecondsToRead);
}

}  // namespace game
