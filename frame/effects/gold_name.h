#pragma once

#include <string_view>

#include "engine/core/object.h"

namespace game {

// Shows its object's text in gold: the name of a player with the season pass.
class GoldName : public engine::Component {
 public:
  using Component::Component;
  void Create() override { SetUp(); }

  void SetText(std::string_view content);
  // Stretches the shine over the words as they are now.
  void Adjust();

 private:
  void SetUp();
};

}  // namespace game
