#pragma once

#include "engine/core/component.h"
#include "engine/core/ref.h"

namespace engine {
class Group;
}

namespace game {

// For a form that fills the screen: while it is on, the home form beneath runs on but is not drawn.
class CoversHome : public engine::Component {
 public:
  using Component::Component;
  void Enabled() override;
  void Disabled() override;

 private:
  engine::Ref<engine::Group> covered;
};

}  // namespace game
