#pragma once

#include "frame/context.h"

namespace game {

// How many continues a player may get for videos.
class LevelResurreclServices {
 public:
  explicit LevelResurreclServices(Context& context) : context(context) {}
  virtual ~LevelResurreclServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
