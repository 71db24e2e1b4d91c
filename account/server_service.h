#pragma once

#include "frame/context.h"

namespace game {

// The game's bridge to the backend.
class ServerService {
 public:
  explicit ServerService(Context& context) : context(context) {}
  virtual ~ServerService() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
