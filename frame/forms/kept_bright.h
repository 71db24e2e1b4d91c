#pragma once

#include <string>

#include "engine/core/component.h"

namespace game {

// On a form: the tag of the object that its darkness leaves bright.
class KeptBright : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("tag", tag); }

  // None if it isn't there now.
  engine::Object* Place() const;

 private:
  std::string tag;
};

}  // namespace game
