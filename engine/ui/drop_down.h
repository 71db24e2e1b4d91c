#pragma once

#include <string>
#include <vector>

#include "engine/ui/button.h"
#include "engine/ui/watched.h"

namespace engine {

// A button whose child "Label" shows one of several texts. A tap unfolds them below it, in its own look, and
// as much higher as they need to stay on the screen.
class DropDown : public Button {
 public:
  using Button::Button;
  void Fields(auto& f) { Button::Fields(f), f("options", options), f("value", value.value), f("plate", plate); }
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
  void AddOption(int index, Vec2 position);
  void Fold();

  std::vector<std::string> options;
  Watched<int> value;
  std::string plate;  // the picture behind the unfolded texts
  Ref<Object> list;
  std::vector<Hold> choices;
};

}  // namespace engine
