#include "frame/time/time_mgr.h"

#include <algorithm>

#include "data/data_mgr.h"
#include "data/temporary_data.h"
#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/ui/text.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/text/durations.h"

namespace game {
namespace {

constexpr double kServerZone = 8 * 3600;

engine::UtcTime ToUtc(ServerTime time) { return {engine::AddSeconds<engine::DateTime>(time, -kServerZone)}; }

void ShowTimeLeft(const TimerComponent& timer) {
  if (!timer.text) return;
  TimeMgr::ShowTime(*timer.text, static_cast<int>(timer.life - timer.tm + engine::kNoTime), timer.textEnum);
}

}  // namespace

TimeMgr::TimeMgr(Context& context) : parvessa(context), context(context), routines(context.scene) {}

void TimeMgr::Init() {
  const engine::Clock& device = context.scene.clock;
  parvessa.Init();
  dateTime = FollowsDeviceClock() ? device.Local() : parvessa.Now();
  utcDateTime = FollowsDeviceClock() ? device.Utc() : parvessa.UtcNow();
  serverTime = {dateTime};
  context.scene.log.Info(engine::Format("本地时间 = {0}", dateTime.ToIso()));
  lastTick = device.Real();
  routines.Run(KeepTime());
}

engine::UtcTime TimeMgr::GetUtcServerTime() const { return ToUtc(serverTime); }

void TimeMgr::SetServerTime(ServerTime now) {
  if (FollowsDeviceClock()) {
    parvessa.ServerCalibration(context.scene.clock.Utc(), true);
  } else {
    serverTime = now;
    parvessa.ServerCalibration(ToUtc(now), false);
  }
  serverTimeArrived = true;
  dateTime = parvessa.Now();
  utcDateTime = parvessa.UtcNow();
  context.scene.log.Info(engine::Format("本地时间 服务器调整 = {0}", dateTime.ToIso()));
}

bool TimeMgr::GetTimeCheating() const {
  return context.store.GetObjectData<bool>(ProConst::DATA_SPECIAL_TIME_CHEATING, true);
}

void TimeMgr::SetTimeCheating(bool on) { context.store.SaveObjectData(ProConst::DATA_SPECIAL_TIME_CHEATING, on); }

bool TimeMgr::FollowsDeviceClock() const { return context.temporary.IsDebugMode && !GetTimeCheating(); }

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

int TimeMgr::SetCountdown(double interval, engine::Text* text, CountdownEnum countdownEnum,
                          std::function<void(int)> func) {
  return SetInterval(interval, std::move(func), 1, text, countdownEnum);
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

// A callback's captures may clear timers as they go, so they go only once the list is in order again.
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

// By real time and not by steps: after a suspension nobody may read the clocks as they were before it.
engine::Routine TimeMgr::KeepTime() {
  for (;;) {
    co_await engine::NextStep{};
    if (!engine::Reached(context.scene.clock.Real() - lastTick, 1)) continue;
    Tick();
    CheckTimers();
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

// By index, since callbacks set and clear timers.
void TimeMgr::CheckTimers() {
  for (size_t next = 0; next < timers.size();) {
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
