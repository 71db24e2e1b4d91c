#pragma once

#include <string>

#include "engine/ui/pointer_event.h"
#include "engine/ui/rect.h"
#include "engine/ui/watched.h"

namespace engine {

// A value along its rectangle, from the left or the bottom. It fills the image of its child "Fill" and moves its child
// "Handle"; it may lack either.
class Slider : public Component, public PressHandler, public DragHandler {
 public:
  using Component::Component;
  void Fields(auto& f) {
    f("value", value.value), f("min", min), f("max", max), f("whole", whole), f("upright", upright);
    f("fill", fillPath), f("handle", handlePath), f("interactable", interactable);
  }
  void Create() override;

  void OnPress(const PointerEvent& event) override { OnDrag(event); }
  void OnDrag(const PointerEvent& event) override;

  float Value() const { return value.value; }
  void SetValue(float wanted);  // kept within the range
  void SetRange(float least, float most);

  Event<float> changed;
  bool interactable = true;

 protected:
  void Show(float shown);

  float handleShare = 0;  // of the whole length

 private:
  Watched<float> value;
  float min = 0, max = 1;
  bool whole = false, upright = false;
  std::string fillPath = "Fill", handlePath = "Handle";
};

// A slider whose handle stretches over a share of its length, as a scroll view tells it.
class ScrollBar : public Slider {
 public:
  explicit ScrollBar(Object& object) : Slider(object) { handleShare = 0.2f; }
  void Fields(auto& f) { Slider::Fields(f), f("share", handleShare); }

  void SetShare(float share);
};

}  // namespace engine
