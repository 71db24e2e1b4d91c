#pragma once

#include "engine/core/date_time.h"
#include "frame/context.h"

namespace game {

// The player's own rank and the top lists.
class LeaderboardServices {
 public:
  explicit LeaderboardServices(Context& context) : context(context) {}
  virtual ~LeaderboardServices() = default;

  virtual void Init() {}

  virtual void UpdateSelf() {}
  engine::UtcTime GetMaxCompetitiontrophy() const { return {}; }

 protected:
  Context& context;
};

}  // namespace game
