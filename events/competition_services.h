#pragma once

#include "frame/context.h"

namespace game {

// The trophy competition.
class CompetitionServices {
 public:
  explicit CompetitionServices(Context& context) : context(context) {}
  virtual ~CompetitionServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
