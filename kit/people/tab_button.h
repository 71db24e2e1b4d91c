#pragma once

#include <string>

#include "engine/core/object.h"
#include "engine/ui/image.h"

namespace game {

// Gives the image of its object one of two pictures.
class TabButton : public engine::Component {
 public:
  using Component::Component;
  void Fields(auto& f) { f("on", on), f("off", off); }

  void Select(bool selected) { object.Need<engine::Image>().SetPicture(selected ? on : off); }

 private:
  std::string on, off;
};

}  // namespace game
