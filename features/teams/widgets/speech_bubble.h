#pragma once

#include "frame/forms/ui_behaviour.h"

namespace game {

// A bubble that hangs below a name in a list, or stands above it where the screen ends. It hangs by the middle of its
// upper edge, directly in its form.
class SpeechBubble : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) {
    f("drop", drop), f("above", above), f("margin", margin);
    f("tailBelow", tailWhenBelow), f("tailAbove", tailWhenAbove);
  }

  void PointAt(engine::Object& name, const engine::Object& row);

 private:
  float drop = 0;      // below the name, at the row's scale
  engine::Vec2 above;  // its offset from the name if it stands above
  float margin = 0;    // the height that must stay free beneath it
  std::string tailWhenBelow, tailWhenAbove;
};

}  // namespace game
