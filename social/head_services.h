#pragma once

#include <string>

#include "frame/context.h"

namespace game {

// The player's avatar and name.
class HeadServices {
 public:
  explicit HeadServices(Context& context) : context(context) {}
  virtual ~HeadServices() = default;

  virtual void Init() {}

  // The picture that the player has chosen; empty if none.
  virtual std::string GetHeadName() { return ""; }

 protected:
  Context& context;
};

}  // namespace game
