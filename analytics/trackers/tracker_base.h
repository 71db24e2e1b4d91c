#pragma once

#include <string>
#include <vector>

namespace game {

class ITracker {
 public:
  // What a detail means depends on its position.
  virtual void TrackEvent(const std::string& eventName, const std::vector<std::string>& details) = 0;

 protected:
  ~ITracker() = default;
};

// A back end of the analytics. It ignores events that are not meant for it.
class TrackerBase : public ITracker {
 public:
  virtual ~TrackerBase() = default;
  virtual void Initialize() {}
};

}  // namespace game
