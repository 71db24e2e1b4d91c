#pragma once

#include <string>
#include <vector>

#include "engine/core/event.h"
#include "frame/context.h"

namespace game {

// Sends analytics events. It has no back ends yet: only those who listen to `tracked` hear of them.
class Tracker {
 public:
  explicit Tracker(Context& context) : context(context) {}
  virtual ~Tracker() = default;

  // The place of a detail says what it means.
  virtual void TrackEvent(const std::string& eventName, const std::vector<std::string>& details) {
    tracked.Raise(eventName, details);
  }
  // A property of the user that keeps its first value.
  virtual void SetOnce(const std::string& /*property*/, const std::string& /*value*/) {}

  engine::Event<const std::string&, const std::vector<std::string>&> tracked;

 protected:
  Context& context;
};

}  // namespace game
