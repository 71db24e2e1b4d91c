#pragma once

#include <functional>

#include "data/sheets/common.h"
#include "frame/forms/base_ui_form.h"

namespace game {

class GuideItem;

// The form of one guide. Its steps are the `GuideItem`s below it, in their order.
class GuideWindow : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("next", next); }

  // `action`, which may be empty, runs after the last step if the row asks for it.
  void Init(const Guide::Sheet1& sheet, std::function<void()> action);

 private:
  engine::Routine ShowSteps(Guide::Sheet1 sheet, std::function<void()> action);
  engine::Routine Next(GuideItem& step, const Guide::Sheet1& sheet);

  int next = 0;  // the first step to show, from 0
};

}  // namespace game
