#pragma once

#include <string_view>

#include "frame/forms/base_ui_form.h"

namespace game {

class Lauguage;

// A line that floats up and is gone after a second. Show the form, then call one `Init`; or just `Prompt`.
class ErrorPromptUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Create() override;

  static void Prompt(Context& context, int id, std::string_view str = "");

  // Shows its current text.
  void Init();
  void Init(std::string_view str);
  // A text of the current language, with `str` for its {0}.
  void Init(int id, std::string_view str);

 private:
  engine::Ref<Lauguage> text;
  engine::Handle rise;
};

}  // namespace game
