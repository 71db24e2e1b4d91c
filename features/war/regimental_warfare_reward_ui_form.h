#pragma once

#include <functional>

#include "data/gift_data.h"
#include "frame/forms/base_ui_form.h"

namespace game {

// Lifts the war's prize, which has been granted, into the middle of the screen. A tap then sends it to its counter.
class RegimentalWarfareRewardUIForm : public BaseUIForm {
 public:
  using BaseUIForm::BaseUIForm;
  void Fields(auto& f) { BaseUIForm::Fields(f), f("fadeTime", maskFadeIn), f("cell", cellTemplate); }
  void Create() override;

  // Only the gift's first item is shown, and it must have one. It starts where `obj` is. `action`, which may be empty,
  // runs when it has arrived.
  void Init(const GiftData& giftData, const engine::Object& obj, std::function<void()> action);
  void Init(int id, const engine::Object& obj, std::function<void()> action);

 private:
  engine::Routine Present();
  engine::Routine FlyRewards();

  float maskFadeIn = 0;
  std::string cellTemplate;
  engine::Ref<engine::Object> mask, copy;
  GiftItemType item;
  std::function<void()> arrived;
};

}  // namespace game
