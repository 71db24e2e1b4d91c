#pragma once

#include <string>

#include "frame/forms/ui_behaviour.h"

namespace game {

// Sits beside an input field and refuses what may not be typed there.
class InputRules : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { f("longest", longest), f("name", isName), f("anyBlanks", anyBlanks); }
  void Create() override;

 private:
  bool Allows(const std::string& text) const;

  int longest = 0;         // in 16-bit units
  bool isName = false;     // only letters, digits and blanks
  bool anyBlanks = false;  // also allows a single blank as the whole text, and two at its end
};

}  // namespace game
