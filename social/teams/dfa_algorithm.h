#pragma once

#include "frame/context.h"

namespace game {

// Finds forbidden words in what players write.
class DFAAlgorithm {
 public:
  explicit DFAAlgorithm(Context& context) : context(context) {}
  virtual ~DFAAlgorithm() = default;

  virtual void InitFilter() {}

 protected:
  Context& context;
};

}  // namespace game
