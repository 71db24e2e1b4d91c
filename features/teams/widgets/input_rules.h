#pragma once

#include <string>

#include "frame/forms/ui_behaviour.h"

namespace engine {
class InputField;
}

namespace game {

// Sits beside an input field and takes back what may not be typed there. A line that outgrows the field keeps its end
// in sight.
class InputRules : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { f("longest", longest), f("name", isName), f("anyBlanks", anyBlanks), f("slides", slides); }
  void Create() override;

 private:
  void OnValueChanged(const std::string& typed);
  void KeepEndInSight() const;

  int longest = 0;         // in 16-bit units
  bool isName = false;     // only letters, digits and blanks
  bool anyBlanks = false;  // also one alone, or two at the end
  bool slides = false;
  engine::Ref<engine::InputField> field;
};

}  // namespace game
