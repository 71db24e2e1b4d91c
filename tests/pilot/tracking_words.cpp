#include <utility>

#include "analytics/tracker.h"
#include "app/app.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

struct TrackedEvents {
  // The tracker is made here, ahead of the game, so that the events of the start are heard too.
  explicit TrackedEvents(game::App& app) {
    const auto tracker = std::make_shared<game::Tracker>(app.context);
    listening = tracker->tracked.On([this](std::string line, const std::vector<std::string>& details) {
      for (const std::string& detail : details) line += '\t' + detail;
      lines.push_back(std::move(line));
    });
    app.facilities.Register(tracker);
  }

  std::vector<std::string> lines;
  engine::Hold listening;
};

}  // namespace

void LearnTrackingWords(Pilot& pilot) {
  auto& events = pilot.Keep<TrackedEvents>(pilot.app);
  pilot.Learn("events", [&](Arguments) {
    for (const std::string& line : std::exchange(events.lines, {})) pilot.Say(line);
  });
}

}  // namespace pilot
