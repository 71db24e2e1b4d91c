#pragma once

#include <string>

#include "engine/core/component.h"

namespace game {

// Sits on a form, and names the tag of the object that the form's darkness leaves bright.
class KeptBright : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("tag", tag); }

  // Null if there is no such object now.
  engine::Object* Target() const;

 private:
  std::string tag;
};

}  // namespace game
