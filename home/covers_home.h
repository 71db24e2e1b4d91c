#pragma once

#include "engine/core/component.h"
#include "engine/core/hold.h"

namespace game {

// For a form that fills the screen from its first frame: while one is open, the home form beneath keeps running but
// isn't drawn.
class CoversHome : public engine::Component {
 public:
  using Component::Component;
  void Enabled() override;
  void Disabled() override { covering.End(); }

 private:
  engine::Hold covering;
};

}  // namespace game
