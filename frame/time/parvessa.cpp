#include "frame/time/parvessa.h"

#include <cstdlib>
#include <memory>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "engine/system/jobs.h"
#include "engine/system/platform.h"
#include "frame/constants/storage_keys.h"
#include "frame/context.h"
#include "frame/native_names.h"
#include "frame/settings.h"
#include "frame/store/data_mgr.h"
#include "frame/store/local_dates.h"
#include "frame/time/network_time.h"

namespace game {
namespace {

using Value = engine::Platform::Value;

template <class Date>
Date Minus(Date date, int64_t seconds) {
  return engine::AddSeconds(date, -static_cast<double>(seconds));
}

int64_t WholeSecondsAhead(engine::UtcTime clock, engine::UtcTime truth) {
  return (clock.ticks - truth.ticks) / engine::kTicksPerSecond;
}

}  // namespace

void Parvessa::Init() {
  engine::Scene& scene = context.scene;
  appEvents.push_back(scene.resumed.On([this] { SessionStart(); }));
  appEvents.push_back(scene.paused.On([this] { SessionEnd(); }));
  appEvents.push_back(scene.quitting.On([this] {
    SessionEnd();
    measurement.End();
  }));
  SessionStart();

  serverTimeOffset = context.store.GetObjectData<int64_t>(ProConst::DATA_SPECIAL_SERVER_TIME_OFFSET, 0);
  const auto saved =
      context.store.GetObjectData<std::optional<InitStartTimeOffset>>(ProConst::DATA_INIT_START_TIME_OFFSET, {});
  if (saved) {
    timeZone = *saved;
  } else {
    RecordTimeZone(/*atCalibration=*/false);
  }
  scene.log.Info(engine::Format("服务器校准时间偏移  {0}", serverTimeOffset));
}

engine::UtcTime Parvessa::UtcNow() const {
  return Minus(context.scene.clock.Utc(), ntpTimeOffset.value_or(serverTimeOffset + timeOffset));
}

engine::LocalTime Parvessa::Now() const {
  if (ntpTimeOffset) return Minus(context.scene.clock.Local(), *ntpTimeOffset);
  return {engine::AddSeconds<engine::DateTime>(UtcNow(), timeZone.Offset)};
}

void Parvessa::ServerCalibration(engine::UtcTime serverUtcDateTime, bool initialization) {
  calibrationOff = initialization;
  if (initialization) timeOffset = serverTimeOffset = 0;

  const engine::UtcTime now = UtcNow();
  serverTimeOffset += WholeSecondsAhead(now, serverUtcDateTime);
  if (initialization || now != serverUtcDateTime) {
    context.store.SaveObjectData(ProConst::DATA_SPECIAL_SERVER_TIME_OFFSET, serverTimeOffset);
  }
  if (!timeZone.server) RecordTimeZone(/*atCalibration=*/true);
}

void Parvessa::ForgetServer() {
  if (std::exchange(serverTimeOffset, 0) != 0) {
    context.store.SaveObjectData(ProConst::DATA_SPECIAL_SERVER_TIME_OFFSET, serverTimeOffset);
  }
}

void Parvessa::RecordTimeZone(bool atCalibration) {
  const engine::Clock& device = context.scene.clock;
  timeZone = {device.Local().ToIso() + ZoneText(device.utcOffset), static_cast<double>(device.utcOffset),
              atCalibration};
  context.store.SaveObjectData(ProConst::DATA_INIT_START_TIME_OFFSET, timeZone);
  context.scene.log.Warning(engine::Format("处理夏令时 {0} : {1} UTC {2}     {3}",
                                           atCalibration ? "服务器" : "本地时间", device.Local().ToIso(),
                                           device.Utc().ToIso(), timeZone.Offset));
}

void Parvessa::UpdateNetworkTimeOffset() {
  const auto answer = std::make_shared<std::optional<engine::UtcTime>>();
  auto ask = [answer, host = context.settings.ntpHost, port = context.settings.ntpPort](const std::atomic<bool>&) {
    *answer = AskNetworkTime(host, port);
  };
  measurement = context.scene.jobs.Start(std::move(ask), [this, answer] {
    ntpTimeOffset.reset();
    if (!*answer) return;
    ntpTimeOffset = WholeSecondsAhead(context.scene.clock.Utc(), **answer);
    if (action) action(Now());
  });
}

bool Parvessa::OnAndroid() const { return context.scene.devices.platform.kind == engine::PlatformKind::Android; }

void Parvessa::SessionStart() {
  if (!OnAndroid()) return;
  context.scene.devices.platform.Call(kClockBridge, "vtcOnSessionStart");
  UpdateTimeOffset();
}

void Parvessa::SessionEnd() {
  if (OnAndroid()) context.scene.devices.platform.Call(kClockBridge, "vtcOnSessionEnd");
}

void Parvessa::UpdateTimeOffset() {
  if (!OnAndroid()) return;
  const Value answer =
      calibrationOff ? Value() : context.scene.devices.platform.Call(kClockBridge, "vtcTimestampOffset");
  const std::string* seconds = std::get_if<std::string>(&answer);
  timeOffset = seconds ? engine::Parse<int64_t>(*seconds).value_or(0) : 0;
  if (!ntpTimeOffset && action) action(Now());
  context.scene.log.Info(engine::Format("本地偏移  time StartAndroid   {0}", timeOffset));
}

bool Parvessa::UsingSystemTimeAndroid() const {
  return !OnAndroid() || context.scene.devices.platform.Call(kClockBridge, "vtcUsingDeviceTime") != Value(false);
}

}  // namespace game
