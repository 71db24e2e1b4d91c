#pragma once

#include "frame/context.h"

namespace game {

// Uploads the saved values that the server wants to know.
class UserDataUpdateServices {
 public:
  explicit UserDataUpdateServices(Context& context) : context(context) {}
  virtual ~UserDataUpdateServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
