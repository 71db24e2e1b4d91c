#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <variant>
#include <vector>

#include "analytics/trackers/tracker_base.h"
#include "engine/core/event.h"

namespace game {

struct Context;

struct UserProperty {
  std::string name;
  std::variant<int64_t, float, std::string> value;
};
using UserProperties = std::vector<UserProperty>;

// The publisher's analytics: the events of the catalogue, with their details named, and the properties of the user.
class TrackerOmbrix : public TrackerBase {
 public:
  using Tracked = engine::Event<const std::string&, const std::vector<std::string>&>;

  TrackerOmbrix(Context& context, const Tracked& tracked);

  // An event with too few details is logged and dropped; surplus details are left out.
  void TrackEvent(const std::string& eventName, const std::vector<std::string>& details) override;

  void TrackUserAdd(const UserProperties& userData) { InternalTrackUserXXX("trackUserAdd", userData); }
  void TrackUserSet(const UserProperties& userData) { InternalTrackUserXXX("trackUserSet", userData); }
  // The back end keeps the first value that it hears.
  void TrackUserSetOnce(const UserProperties& userData) { InternalTrackUserXXX("trackUserSetOnce", userData); }

 private:
  void InternalTrackUserXXX(const char* eventType, const UserProperties& userData);
  // `logged` is what the log may show of the last argument.
  void Send(std::string_view what, const char* method, std::vector<std::string> arguments, std::string_view logged);
  void LogFailure(std::string_view what, std::string_view reason) const;

  Context& context;
  const Tracked& tracked;
  std::unordered_map<std::string_view, std::vector<std::string_view>> eventFieldsMap;
};

}  // namespace game
