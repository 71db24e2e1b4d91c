#pragma once

#include "frame/context.h"

namespace game {

// Hands the server's strategies to the features that asked for them.
class StrategyInfoServices {
 public:
  explicit StrategyInfoServices(Context& context) : context(context) {}
  virtual ~StrategyInfoServices() = default;

  virtual void Clear() {}

  virtual void SendUserStrategies() {}

 protected:
  Context& context;
};

}  // namespace game
