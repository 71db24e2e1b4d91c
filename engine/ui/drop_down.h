#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/watched.h"

namespace engine {

// A button whose child "Label" shows one of several texts. A tap unfolds them below it, in its own look.
class DropDown : public Button {
 public:
  using Button::Button;
  void Fields(auto& f) { Button::Fields(f), f("options", options), f("value", value.value); }
  void Create() override;
  void Disabled() override;
  void OnTap(const PointerEvent& event) override;

  const std::vector<std::string>& Options() const { return options; }
  void SetOptions(std::vector<std::string> texts);
  int Value() const { return value.value; }
  void SetValue(int index);

  Event<int> changed;

 private:
  void Unfold();
  void Fold();

  std::vector<std::string> options;
  Watched<int> value;
  Ref<Object> list;
  std::vector<Hold> choices;
};

}  // namespace engine
