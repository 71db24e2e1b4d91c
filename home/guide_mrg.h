#pragma once

#include "frame/context.h"

namespace game {

// Decides which guide is due and shows it.
class GuideMrg {
 public:
  explicit GuideMrg(Context& context) : context(context) {}
  virtual ~GuideMrg() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
