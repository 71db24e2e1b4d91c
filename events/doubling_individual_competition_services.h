#pragma once

#include "frame/context.h"

namespace game {

// The crown competition in which a streak multiplies the crowns.
class DoublingIndividualCompetitionServices {
 public:
  explicit DoublingIndividualCompetitionServices(Context& context) : context(context) {}
  virtual ~DoublingIndividualCompetitionServices() = default;

  virtual void Init() {}

 protected:
  Context& context;
};

}  // namespace game
