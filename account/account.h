#pragma once

#include "frame/context.h"

namespace game {

// Who the player is to the backend.
class Account {
 public:
  explicit Account(Context& context) : context(context) {}
  virtual ~Account() = default;

  virtual void SetLastLoggedInUserInfo() {}
  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
