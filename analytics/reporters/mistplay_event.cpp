#include "analytics/reporters/mistplay_event.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/input.h"
#include "frame/store/local_dates.h"

namespace game {
namespace {

constexpr double inactivityDelay = 30;

std::string NewGuid(engine::Random random) {
  std::string guid = "xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx";
  for (char& digit : guid) {
    if (digit == 'x') digit = "0123456789abcdef"[random.Whole(0, 16)];
  }
  return guid;
}

// "2026-12-24T18:00:00.0000000+01:00"
std::string LocalTimeWithOffset(const engine::Clock& clock) {
  const int64_t ticks = clock.Local().ticks, fraction = ticks % engine::kTicksPerSecond;
  return engine::Format("{0}.{1}{2}", engine::DateTime{ticks - fraction}.ToIso(), engine::ToPadded(fraction, 7),
                        ZoneText(clock.utcOffset));
}

}  // namespace

void MistplayEvent::Start() {
  sessionId = NewGuid(engine::Random(scene.seed ^ static_cast<uint64_t>(scene.clock.Utc().ticks)));
  nextEvent = eventDelay;
  for (engine::Event<>* change : {&scene.paused, &scene.resumed}) Keep(change->On([this] { active = false; }));
}

void MistplayEvent::Update() {
  const double now = scene.clock.Stepped();
  if (std::ranges::count(scene.input.Touches(), engine::TouchPhase::Began, &engine::Touch::phase) > 0) {
    lastActive = now;
    active = true;
  }
  if (now - lastActive > inactivityDelay) active = false;
  if (active) timer += engine::kStepSeconds;
  if (timer <= nextEvent) return;
  nextEvent = timer + eventDelay;
  SendEvent();
}

void MistplayEvent::SendEvent() const {
  invoker.TrackEventWithParams(
      eventToken,
      {{"TimeStamp", LocalTimeWithOffset(scene.clock)}, {"Session", sessionId}, {"EventVersion", eventVersion}});
}

}  // namespace game
