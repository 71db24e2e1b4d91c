#pragma once

#include <string>
#include <vector>

#include "frame/forms/ui_behaviour.h"

namespace game {

// Shows a text of the current language on its object, with a picture wherever that says "<sprite=0>".
class TextWithImage : public UIBehaviour {
 public:
  using UIBehaviour::UIBehaviour;
  void Fields(auto& f) { f("picture", imageSprite), f("size", imageSize), f("deviation", deviation); }

  void DisplayTextWithImages(int LanguageID);
  // The top left of a character in the text's own space; the origin, and a warning, if there is no such character.
  engine::Vec2 Pos(int character) const;

 private:
  void AddImage(int character);

  std::string imageSprite;
  engine::Vec2 imageSize;
  engine::Vec2 deviation;  // Only its height counts.
  std::vector<engine::Ref<engine::Object>> images;
};

}  // namespace game
