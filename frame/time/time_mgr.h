#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "engine/core/date_time.h"
#include "engine/core/hold.h"
#include "engine/core/routines.h"
#include "frame/time/clock_history.h"
#include "frame/time/days.h"
#include "frame/time/parvessa.h"

namespace engine {
class Text;
}

namespace game {

// The backend's wall clock, which runs in UTC+8.
struct ServerTime : engine::DateTime {};
inline constexpr double kServerZoneSeconds = 8 * 3600;

// How a timer writes its remaining seconds into a text. NORMAL writes nothing.
enum class CountdownEnum { NORMAL, UpperLimitDay, UpperLimitMinute };

struct TimerComponent {
  int tag = 0;
  double tm = 0;                    // Seconds gathered since its creation or last firing.
  double realtimeSinceStartup = 0;  // When `tm` last grew.
  double life = 0;                  // Seconds between firings.
  int count = 0;                    // Firings left; below 1 it repeats until it is cleared.
  engine::Ref<engine::Text> text;
  CountdownEnum textEnum = CountdownEnum::NORMAL;
  std::function<void(int)> func;
};

// The game's clocks and timers. Both move once a second, by the real time that has passed, so setting the device's
// clock does not touch them and a timer fires up to a second late.
class TimeMgr : public engine::Referable {
 public:
  explicit TimeMgr(Context& context);
  ~TimeMgr();

  // Reads the clocks and starts them. Needs the save store.
  void Init();
  // Corrects what a wrong date has left in the saves of the current player. If the device is online, a new day begins
  // only when the server has told the time, or `ContinueOffline` is called.
  void FollowSaves();
  void ContinueOffline();
  bool AwaitsServer() const { return awaitsServer; }

  // These two may be ahead, but never more than a minute behind what the server has told, even in an earlier run.
  engine::LocalTime GetDateTime() const { return dateTime; }
  engine::UtcTime GetUtcDateTime() const { return utcDateTime; }
  // Until the backend has answered this shows the local time.
  ServerTime GetServerTime() const { return serverTime; }
  engine::UtcTime GetUtcServerTime() const;
  bool IsServerTime() const { return serverTimeArrived; }
  // An impossible time is refused.
  void SetServerTime(ServerTime now);

  // When the current day began, for daily things that change at this hour of the local clock. What was saved before it
  // belongs to an earlier day. MESSAGE_DAY_CHANGED tells of each new one.
  engine::LocalTime Today(int hour = 0) { return days.Today(hour); }
  // For countdowns. It may be days away if the date was ahead, since what the player got early doesn't come twice.
  engine::LocalTime NextDay(int hour = 0) { return days.Next(hour); }
  // Whether the server has said that this moment has passed. Before that the device's date may be wrong.
  bool IsConfirmed(engine::UtcTime date) const;

  // If this is switched off in test mode, the game follows the device's clock.
  bool GetTimeCheating() const;
  void SetTimeCheating(bool on);
  // Whether the clocks come from a network time server, which they never do.
  bool IsNetwork() const { return false; }

  // Each returns the timer's tag, which is never 0 and never reused. `func` gets the firings left.
  int SetInterval(double interval, std::function<void(int)> func, int times, engine::Text* text = nullptr,
                  CountdownEnum countdownEnum = CountdownEnum::NORMAL);
  int SetTimeout(double delay, std::function<void()> func);
  int SetCountdown(double interval, engine::Text* text, CountdownEnum countdownEnum, std::function<void(int)> func);
  // Ties a timer to its owner's life: `refill = time.HoldTimer(time.SetTimeout(...))`.
  engine::Hold HoldTimer(int tag);
  // The pointer is valid until the next timer is set or cleared.
  const TimerComponent* GetTimer(int tag) const;
  void ClearTimer(int tag);
  void ClearTimers();

  static void ShowTime(engine::Text& text, int num, CountdownEnum countdownEnum);

  // Seconds from `endTimer` on to `startTimer`, never below zero.
  static double GetSubSeconds(engine::DateTime startTimer, engine::DateTime endTimer);
  // Whether `startTimer` lies on a later day than `endTimer`.
  static bool IsNextDay(engine::DateTime startTimer, engine::DateTime endTimer);
  // Monday is 1, Sunday 7.
  static int DayOfWeek(engine::DateTime date);
  static bool InSameWeek(engine::DateTime baseTime, engine::DateTime targetTime);
  template <std::derived_from<engine::DateTime> Date>
  static Date FirstDayWeek(Date baseTime) {
    return engine::AddDays(engine::Midnight(baseTime), 1 - DayOfWeek(baseTime));
  }
  static engine::UtcTime ConvertUtcTime(int64_t unixSeconds);

  Parvessa parvessa;

 private:
  bool FollowsDeviceClock() const;
  void ReadClocks();
  void CompareWithSaves(bool clockWasSet = false);
  engine::Routine KeepTime();
  void Tick();
  void FollowDate();
  void CheckTimers();

  Context& context;
  engine::LocalTime dateTime;
  engine::UtcTime utcDateTime;
  ServerTime serverTime;
  bool serverTimeArrived = false, awaitsServer = false;
  ClockHistory history;
  Days days;
  double lastTick = 0, lastNote = 0;
  int tagCount = 1000;
  std::vector<TimerComponent> timers;
  engine::Routines routines;
};

}  // namespace game
