#pragma once

#include <string>
#include <vector>

#include "frame/context.h"

namespace game {

// Sends analytics events.
class Tracker {
 public:
  explicit Tracker(Context& context) : context(context) {}
  virtual ~Tracker() = default;

  virtual void TrackEvent(const std::string& /*eventName*/, const std::vector<std::string>& /*details*/) {}

 protected:
  Context& context;
};

}  // namespace game
