#pragma once

#include <string>

#include "frame/context.h"

namespace game {

// Videos and full-screen advertisements, by placement.
class AdvertisingServices {
 public:
  explicit AdvertisingServices(Context& context) : context(context) {}
  virtual ~AdvertisingServices() = default;

  virtual void Init() {}

  std::string Campaign;  // The campaign that brought this install.

 protected:
  Context& context;
};

}  // namespace game
