#pragma once

#include "frame/forms/base_item.h"
#include "frame/forms/base_ui_form.h"
#include "frame/language/language_type.h"

namespace game {

// Switches the game to one language, and stands out while that is the one in use.
class LanguageBtn : public BaseItem {
 public:
  using BaseItem::BaseItem;
  void Fields(auto& f) { f("language", languageName), f("red", red), f("blue", blue); }
  void Create() override;
  void Enabled() override { Draw(); }

 private:
  void Choose();
  void Draw();

  std::string languageName;  // as the files of texts spell it
  std::string red, blue;
  LanguageType lauguageType = LanguageType::EN;
};

// The list of languages.
class LanguageUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;
  void OnClose() override;
};

}  // namespace game
