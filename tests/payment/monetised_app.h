#pragma once

#include "analytics/game_track_data.h"
#include "app/services.h"
#include "payment/ads/advertising_services.h"
#include "tests/home/home_app.h"
#include "tests/support/hand_played_ads.h"

namespace game {

using Lines = std::vector<std::string>;

// The game without forms, with advertisements that are always ready and under the table's rules. It notes what
// analytics and the native part hear.
class MonetisedApp : public tests::HomeApp {
 public:
  explicit MonetisedApp(std::string dataFolder = "", Settings settings = {})
      : HomeApp(std::move(dataFolder), std::move(settings)) {
    ads.ready = ads.interstitialsReady = true;
    RegisterFacilities(context);  // early, to hear the events of the start
    tracking = Get<Tracker>().tracked.On([this](const auto& name, const auto& details) {
      events.push_back(name + "(" + engine::Join(details, ",") + ")");
    });
  }

  void SetClock(const char* date) { scene.clock.Set({*engine::DateTime::FromIso(date)}); }
  // Lets the phone sleep this long.
  void Skip(double seconds) {
    scene.clock.Skip(seconds);
    Wait(1.1);
  }
  void StartAt(int newest) {
    Reach(newest);
    StartWithoutForms();
    Step();
  }
  AdvertisingServices& Ads() const { return Get<AdvertisingServices>(); }
  GameTrackData& Counters() const { return Get<GameTrackData>(); }

  // These return what has come since the last call: "name(detail,detail)" for each event, and "method argument ..." for
  // each call to an agent whose name contains `agent`.
  Lines TakeEvents() { return std::exchange(events, {}); }
  Lines TakeCalls(std::string_view agent) {
    Lines found;
    for (const auto& [name, call] : std::exchange(calls, {})) {
      if (name.find(agent) != std::string::npos) found.push_back(call);
    }
    return found;
  }

  tests::HandPlayedAds ads{*this, tests::HandPlayedAds::Rules::OfTheTable};

 private:
  Lines events;
  std::vector<std::pair<std::string, std::string>> calls;
  engine::Hold tracking;
  engine::Hold calling = platform.called.On([this](auto agent, std::string_view method, auto arguments) {
    std::string& call = calls.emplace_back(agent, method).second;
    for (const auto& argument : arguments) call += " " + engine::Platform::TextOf(argument);
  });
};

}  // namespace game
