#include "analytics/trackers/tracker_ombrix.h"

#include <algorithm>

#include "analytics/trackers/event_catalogue.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/record.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "frame/constants/analytics_names.h"
#include "frame/context.h"

namespace game {
namespace {

constexpr const char* kDataAgent = "com.tavrin.brisco.BQDataAgentInvoker";
constexpr size_t kShownCharacters = 4;

std::string JsonOf(const UserProperties& properties) {
  engine::JsonValue json;
  engine::json::MakeObject(*json);
  for (const UserProperty& property : properties) {
    engine::Json& member = engine::json::AddMember(*json, property.name);
    std::visit([&](const auto& value) { engine::WriteJson(member, value); }, property.value);
  }
  return json.Dump();
}

// Shortens the user's id for the log, as anybody who knows the whole id could use the account.
UserProperties WithoutUserId(UserProperties properties) {
  for (UserProperty& property : properties) {
    auto* id = std::get_if<std::string>(&property.value);
    if (id && property.name == ProConst::OMBRIX_ROLE_ID)
      id->erase(0, id->size() - std::min(id->size(), kShownCharacters));
  }
  return properties;
}

}  // namespace

TrackerOmbrix::TrackerOmbrix(Context& context, const Tracked& tracked) : context(context), tracked(tracked) {
  for (const auto& [name, fields] : EventCatalogue()) eventFieldsMap[name] = engine::Words(fields);
}

void TrackerOmbrix::TrackEvent(const std::string& eventName, const std::vector<std::string>& details) {
  tracked.Raise(eventName, details);
  const auto known = eventFieldsMap.find(eventName);
  if (known == eventFieldsMap.end()) return;
  const std::vector<std::string_view>& fields = known->second;
  if (details.size() < fields.size()) {
    return LogFailure(eventName, engine::Format("{0} details for {1} fields", details.size(), fields.size()));
  }

  std::vector<std::string> pairs;
  for (size_t i = 0; i < fields.size(); ++i) pairs.push_back(std::string(fields[i]) + '=' + details[i]);
  const std::string named = engine::Join(pairs, ",");
  Send(eventName, "trackEvent", {eventName, named}, named);
}

void TrackerOmbrix::InternalTrackUserXXX(const char* eventType, const UserProperties& userData) {
  Send(eventType, eventType, {JsonOf(userData)}, JsonOf(WithoutUserId(userData)));
}

void TrackerOmbrix::Send(std::string_view what, const char* method, std::vector<std::string> arguments,
                         std::string_view logged) {
  const std::vector<engine::Platform::Value> values(std::move_iterator(arguments.begin()),
                                                    std::move_iterator(arguments.end()));
  try {
    context.scene.devices.platform.CallOrThrow(kDataAgent, method, values);
  } catch (const std::exception& failure) {
    return LogFailure(what, failure.what());
  }
  context.scene.log.Info(engine::Format("ombrix_track->[{0}]->{1}", what, logged));
}

void TrackerOmbrix::LogFailure(std::string_view what, std::string_view reason) const {
  context.scene.log.Error(engine::Format("ombrix_track->[{0}]->打点失败->{1}", what, reason));
}

}  // namespace game
