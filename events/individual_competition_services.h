#pragma once

#include "frame/context.h"

namespace game {

// The weekly crown competition.
class IndividualCompetitionServices {
 public:
  explicit IndividualCompetitionServices(Context& context) : context(context) {}
  virtual ~IndividualCompetitionServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
