#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/format.h"
#include "frame/forms/ui_behaviour.h"

namespace game {

// Keeps the text of its object in the current language.
class Lauguage : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) {
    f("id", lauguageID);
    f("unableSetHeight", unableSetHeight);
    f("comfitHright", comfitHright);
  }
  void Create() override;

  int LauguageID() const { return lauguageID; }
  // `arguments` fill the text's {0}, {1} ..., even after a change of language. With id 0 the words stay as they are.
  template <class... A>
  void SetLauguageID(int id, const A&... arguments) {
    lauguageID = id;
    fillings = {engine::ToText(arguments)...};
    ShowText();
  }

 private:
  void ShowText();
  void AdjustHeight();

  int lauguageID = 0;
  bool unableSetHeight = false;
  float comfitHright = 0;  // Added to the shift that the device's language needs, if any.
  float shift = 0;         // How far it is from its position in the template.
  std::vector<std::string> fillings;
  std::optional<float> usualSize;  // while a language's text has a size of its own
};

}  // namespace game
