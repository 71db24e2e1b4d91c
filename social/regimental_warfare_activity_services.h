/*
 * Carries the context reference for team war subclasses, whose setup belongs in Init, empty by
 * default.
 */
#pragma once

#include "frame/context.h"

namespace game {

// The team war.
class RegimentalWarfareActivityServices {
 public:
  explicit RegimentalWarfareActivityServices(Context& context) : context(context) {}
  virtual ~RegimentalWarfareActivityServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
