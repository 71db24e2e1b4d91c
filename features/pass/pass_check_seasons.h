#pragma once

#include <optional>
#include <vector>

#include "engine/core/date_time.h"
#include "features/pass/pass_check_services_data.h"
#include "frame/context.h"

namespace game {

// The seasons that the player has left. One that a wrong date has ended goes on, and none begins twice.
class PassCheckSeasons {
 public:
  explicit PassCheckSeasons(Context& context) : context(context) {}

  void Leave(PassCheckServicesData season);
  // The end of the earliest that runs.
  std::optional<engine::LocalTime> Interrupted() const;
  // The season until `end`: as it was left, or a new one.
  PassCheckServicesData Take(engine::LocalTime end);

 private:
  std::vector<PassCheckServicesData> Left() const;

  Context& context;
};

}  // namespace game
