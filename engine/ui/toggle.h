#pragma once

#include <string>

#include "engine/ui/button.h"
#include "engine/ui/watched.h"

namespace engine {

// A button that is on or off, and shows its child "On" or "Off" accordingly; it may lack either.
class Toggle : public Button {
 public:
  using Button::Button;
  void Fields(auto& f) {
    Button::Fields(f);
    f("isOn", isOn.value), f("on", onPath), f("off", offPath), f("exclusive", exclusive);
  }
  void Create() override;
  void OnTap(const PointerEvent& event) override;

  bool IsOn() const { return isOn.value; }
  void SetOn(bool value);

  Event<bool> changed;

 private:
  void Show(bool value);

  Watched<bool> isOn;
  std::string onPath = "On", offPath = "Off";
  bool exclusive = false;  // like a tab: it switches its exclusive siblings off, and a tap never switches it off
};

}  // namespace engine
