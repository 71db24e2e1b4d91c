#include "frame/time/time_mgr.h"

#include <algorithm>
#include <cmath>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/platform.h"
#include "engine/ui/text.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "frame/run_notes.h"
#include "frame/store/data_mgr.h"
#include "frame/text/durations.h"
#include "frame/time/windows.h"

namespace game {
namespace {

constexpr double kNoteSeconds = 60;

engine::UtcTime ToUtc(ServerTime time) { return {engine::AddSeconds<engine::DateTime>(time, -kServerZoneSeconds)}; }

void ShowTimeLeft(const TimerComponent& timer) {
  if (!timer.text) return;
  TimeMgr::ShowTime(*timer.text, static_cast<int>(timer.life - timer.tm + engine::kNoTime), timer.textEnum);
}

}  // namespace

TimeMgr::TimeMgr(Context& context)
    : parvessa(context), context(context), history(context), days(context, dateTime), routines(context.scene) {}

TimeMgr::~TimeMgr() { Retire(); }

void TimeMgr::Init() {
  parvessa.Init();
  ReadClocks();
  serverTime = {dateTime};
  context.scene.log.Info(engine::Format("本地时间 = {0}", dateTime.ToIso()));
  lastTick = lastNote = context.scene.clock.Real();
  FollowSaves();
  routines.Run(KeepTime());
}

void TimeMgr::ReadClocks() {
  const engine::Clock& device = context.scene.clock;
  if (FollowsDeviceClock()) {
    utcDateTime = device.Utc();
    dateTime = device.Local();
    return;
  }
  // The server's correction no longer holds if the device's date was set since. That shows if the corrected time is
  // implausible, or if a device that was more than a month behind now has a plausible time of its own.
  const bool wasBehind = engine::SecondsBetween(device.Utc(), parvessa.UtcNow()) > 30 * kSecondsPerDay;
  if (!history.IsPlausible(parvessa.UtcNow()) || (wasBehind && history.IsPlausible(device.Utc()))) {
    parvessa.ForgetServer();
  }
  const double lost = history.SecondsLost(parvessa.UtcNow());
  utcDateTime = engine::AddSeconds(parvessa.UtcNow(), lost);
  dateTime = engine::AddSeconds(parvessa.Now(), lost);
}

void TimeMgr::FollowSaves() {
  awaitsServer = !serverTimeArrived && context.scene.devices.platform.IsOnline();
  days.Wait();
  CompareWithSaves();
}

void TimeMgr::ContinueOffline() {
  if (std::exchange(awaitsServer, false)) CompareWithSaves();
}

void TimeMgr::CompareWithSaves(bool clockWasSet) {
  const bool datesMoved = history.Begin(utcDateTime, dateTime, /*certain=*/!awaitsServer);
  const bool newDay = !awaitsServer && days.Begin();
  if (clockWasSet || datesMoved || newDay) context.messages.SendMessage(ProConst::MESSAGE_DAY_CHANGED);
}

bool TimeMgr::IsConfirmed(engine::UtcTime date) const {
  return serverTimeArrived ? date <= utcDateTime : history.IsConfirmed(date);
}

engine::UtcTime TimeMgr::GetUtcServerTime() const { return ToUtc(serverTime); }

void TimeMgr::SetServerTime(ServerTime now) {
  if (!ClockHistory::IsPossible(ToUtc(now))) {
    return context.scene.log.Warning("The server tells an impossible time: " + now.ToIso());
  }
  const engine::UtcTime shown = utcDateTime;
  history.SaveLatest(shown);
  if (FollowsDeviceClock()) {
    parvessa.ServerCalibration(context.scene.clock.Utc(), /*initialization=*/true);
  } else {
    serverTime = now;
    parvessa.ServerCalibration(ToUtc(now), /*initialization=*/false);
    history.Confirm(ToUtc(now));
  }
  serverTimeArrived = true;
  dateTime = parvessa.Now();
  utcDateTime = parvessa.UtcNow();
  context.scene.log.Info(engine::Format("本地时间 服务器调整 = {0}", dateTime.ToIso()));
  awaitsServer = false;
  CompareWithSaves(std::abs(engine::SecondsBetween(shown, utcDateTime)) > ClockHistory::kTolerance);
}

bool TimeMgr::GetTimeCheating() const {
  return context.store.GetObjectData<bool>(ProConst::DATA_SPECIAL_TIME_CHEATING, /*defaultValue=*/true);
}

void TimeMgr::SetTimeCheating(bool on) { context.store.SaveObjectData(ProConst::DATA_SPECIAL_TIME_CHEATING, on); }

bool TimeMgr::FollowsDeviceClock() const { return context.notes.IsDebugMode && !GetTimeCheating(); }

int TimeMgr::SetInterval(double interval, std::function<void(int)> func, int times, engine::Text* text,
                         CountdownEnum countdownEnum) {
  timers.push_back({.tag = ++tagCount,
                    .realtimeSinceStartup = context.scene.clock.Real(),
                    .life = interval,
                    .count = times,
                    .text = text,
                    .textEnum = countdownEnum,
                    .func = std::move(func)});
  ShowTimeLeft(timers.back());
  return tagCount;
}

int TimeMgr::SetTimeout(double delay, std::function<void()> func) {
  auto ignoringCount = [func = std::move(func)](int) {
    if (func) func();
  };
  return SetInterval(delay, std::move(ignoringCount), 1);
}

// Counts from the last tick, since callers work out `interval` by the clocks, which stand still between two ticks.
int TimeMgr::SetCountdown(double interval, engine::Text* text, CountdownEnum countdownEnum,
                          std::function<void(int)> func) {
  const int tag = SetInterval(interval, std::move(func), 1, text, countdownEnum);
  timers.back().realtimeSinceStartup = lastTick;
  return tag;
}

engine::Hold TimeMgr::HoldTimer(int tag) {
  return engine::Hold([self = engine::Ref(*this), tag] {
    if (self) self->ClearTimer(tag);
  });
}

const TimerComponent* TimeMgr::GetTimer(int tag) const {
  const auto found = std::ranges::find(timers, tag, &TimerComponent::tag);
  return found == timers.end() ? nullptr : &*found;
}

// The callback is destroyed last, since its captures may clear other timers.
void TimeMgr::ClearTimer(int tag) {
  const auto found = std::ranges::find(timers, tag, &TimerComponent::tag);
  if (found == timers.end()) return;
  const TimerComponent cleared = std::move(*found);
  timers.erase(found);
}

void TimeMgr::ClearTimers() { const auto cleared = std::exchange(timers, {}); }

void TimeMgr::ShowTime(engine::Text& text, int num, CountdownEnum countdownEnum) {
  if (countdownEnum != CountdownEnum::NORMAL) text.SetText(Unit::ShowTime2(num));
}

// Ticks once a second of real time, so that the clocks are right at once after a suspension. The first tick comes
// before the map asks what is due.
engine::Routine TimeMgr::KeepTime() {
  co_await engine::NextStep{};
  for (;;) {
    Tick();
    context.scene.log.Guard("a new day", [this] { FollowDate(); });
    CheckTimers();
    do {
      co_await engine::NextStep{};
    } while (!engine::Reached(context.scene.clock.Real() - lastTick, 1));
  }
}

void TimeMgr::Tick() {
  const double now = context.scene.clock.Real();
  const double passed = now - std::exchange(lastTick, now);
  utcDateTime = engine::AddSeconds(utcDateTime, passed);
  dateTime = engine::AddSeconds(dateTime, passed);
  serverTime = engine::AddSeconds(serverTime, passed);
  for (TimerComponent& timer : timers) timer.tm += now - std::exchange(timer.realtimeSinceStartup, now);
}

void TimeMgr::FollowDate() {
  if (engine::Reached(lastTick - lastNote, kNoteSeconds)) {
    lastNote = lastTick;
    history.SaveLatest(utcDateTime);
  }
  if (!awaitsServer && days.Begin()) context.messages.SendMessage(ProConst::MESSAGE_DAY_CHANGED);
}

// Callbacks may set and clear timers, so this goes by index. New ones wait for the next look: one without a length that
// sets itself again would loop for ever.
void TimeMgr::CheckTimers() {
  const int newest = tagCount;
  for (size_t next = 0; next < timers.size() && timers[next].tag <= newest;) {
    TimerComponent& timer = timers[next++];
    ShowTimeLeft(timer);
    if (!engine::Reached(timer.tm, timer.life)) continue;

    timer.tm -= timer.life;
    const bool last = timer.count == 1;
    const int left = --timer.count;
    const std::function<void(int)> func = timer.func;
    if (last) timers.erase(timers.begin() + static_cast<ptrdiff_t>(--next));
    if (func) context.scene.log.Guard("a timer", [&] { func(left); });
  }
}

}  // namespace game
