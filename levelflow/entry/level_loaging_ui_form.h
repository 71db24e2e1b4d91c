#pragma once

#include <string>
#include <vector>

#include "frame/forms/base_ui_form.h"

namespace engine {
class Image;
}

namespace game {

class Lauguage;

// Covers the screen with a tip while the match game loads. `Awning` then keeps the tip in sight a little longer.
class LevelLoagingUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) {
    BaseUIForm::Fields(f);
    f("pictures", pictures), f("secondPictures", secondPictures), f("texts", texts);
  }
  void Create() override;
  void Display() override;

 private:
  // One entry for each tip.
  std::vector<std::string> pictures, secondPictures;
  std::vector<int> texts;

  engine::Ref<engine::Object> sign;
  engine::Ref<engine::Image> image, secondImage;
  engine::Ref<Lauguage> caption;
};

}  // namespace game
