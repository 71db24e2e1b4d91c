#pragma once

#include <string>

#include "engine/core/component.h"
#include "engine/draw/picture.h"

namespace deriz {

// Finds the picture behind a level's board.
class EliminateBackground : public engine::Component {
 public:
  static constexpr std::string_view prePath = "eliminate/map/background/";

  using Component::Component;
  void Fields(auto& f) { f("normal", normal); }

  // Returns the template's `normal` picture if there is none of this name.
  engine::PictureRef BackgroundSprite(std::string_view backgroundName) const;

 private:
  std::string normal;
};

}  // namespace deriz
