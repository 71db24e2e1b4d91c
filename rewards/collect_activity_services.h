/*
 * Holds the context that a collect event service is built with by reference, so that context must
 * outlive the service; Init does nothing unless overridden.
 */
#pragma once

#include "frame/context.h"

namespace game {

// The collect event.
class CollectActivityServices {
 public:
  explicit CollectActivityServices(Context& context) : context(context) {}
  virtual ~CollectActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
