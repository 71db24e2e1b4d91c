#pragma once

#include <vector>

#include "engine/core/date_time.h"

namespace game {

struct Context;

// What the game's clock has shown to this player so far. It is saved, so a clock that is behind it is detected, at a
// start or when the server tells the time.
class ClockHistory {
 public:
  // Smaller differences, in seconds, are the clocks' own inaccuracy.
  static constexpr double kTolerance = 60;

  explicit ClockHistory(Context& context) : context(context) {}

  // Whether a clock that shows this can be right at all.
  static bool IsPossible(engine::UtcTime now);
  // The same, also going by what the server has told this player.
  bool IsPlausible(engine::UtcTime now) const;
  // The seconds to add to this time if the device has lost its date, as after an empty battery: the game then goes on
  // from the latest time that it has shown, plus what has passed on the device since. 0 for a plausible time.
  double SecondsLost(engine::UtcTime now) const;
  // Whether the server has said, in this run or an earlier one, that this moment has passed.
  bool IsConfirmed(engine::UtcTime date) const;

  void Confirm(engine::UtcTime now) const;
  // Call it when the clocks have been read again. If they showed a later time before, or another zone, or if nothing
  // has been noted yet, it corrects the saved dates and returns true. For a clock that is behind, it does so only if
  // the time is `certain`.
  bool Begin(engine::UtcTime now, engine::LocalTime local, bool certain) const;
  // Saves how far the clock has come.
  void SaveLatest(engine::UtcTime now) const;

 private:
  struct Record {
    engine::UtcTime latest;
    double zone = 0;  // local time's lead then, in seconds
    engine::UtcTime confirmed;
    std::vector<engine::UtcTime> starts;
    double deviceAhead = 0;  // the device's lead over the game's clock at the last start, in seconds

    void Fields(auto& f) {
      f("latest", latest);
      f("zone", zone);
      f("confirmed", confirmed);
      f("starts", starts);
      f("deviceAhead", deviceAhead);
    }
  };

  Record Read() const;
  void Save(const Record& record) const;

  Context& context;
};

}  // namespace game
