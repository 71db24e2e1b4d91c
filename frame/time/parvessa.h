#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/hold.h"

namespace game {

struct Context;

// The time zone that the game keeps to, whatever the device says later.
struct InitStartTimeOffset {
  std::string dateTimeOffset;  // The device's local time when this was recorded, with its offset.
  double Offset = 0;           // Seconds ahead of UTC.
  bool server = false;         // Recorded at a calibration, not at the first start.

  void Fields(auto& f) {
    f("dateTimeOffset", dateTimeOffset);
    f("Offset", Offset);
    f("server", server);
  }
};

// The device's clock, corrected by what a native bridge and the backend know about its error.
class Parvessa {
 public:
  explicit Parvessa(Context& context) : context(context) {}

  // Loads the offsets, and follows the app into the background and back from then on.
  void Init();

  engine::UtcTime UtcNow() const;
  engine::LocalTime Now() const;

  // With `initialization` all earlier corrections are dropped, and the bridge is ignored until the next calibration.
  void ServerCalibration(engine::UtcTime serverUtcDateTime, bool initialization);
  // Drops the server's correction, until it tells the time again.
  void ForgetServer();
  // Asks the time server that the settings name, in the background. Its answer replaces the other corrections.
  void UpdateNetworkTimeOffset();
  // The callback is told the local time whenever the bridge or the time server has changed it.
  void SetAction(std::function<void(engine::LocalTime)> callback) { action = std::move(callback); }

  void SessionStart();
  void SessionEnd();
  void UpdateTimeOffset();
  bool UsingSystemTimeAndroid() const;

 private:
  bool OnAndroid() const;
  void RecordTimeZone(bool atCalibration);

  Context& context;
  int64_t timeOffset = 0;  // Like the next two: seconds by which the device's clock is ahead.
  int64_t serverTimeOffset = 0;
  std::optional<int64_t> ntpTimeOffset;
  InitStartTimeOffset timeZone;
  bool calibrationOff = false;
  std::function<void(engine::LocalTime)> action;
  std::vector<engine::Hold> appEvents;
  engine::Hold measurement;
};

}  // namespace game
