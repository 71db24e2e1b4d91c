#include "frame/time/clock_history.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/scene.h"
#include "frame/context.h"
#include "frame/hooks.h"
#include "frame/store/data_mgr.h"
#include "frame/time/clock_set_back.h"
#include "frame/time/windows.h"

namespace game {
namespace {

using engine::UtcTime;

constexpr const char* kKey = "Clock_History";
constexpr size_t kKeptStarts = 100;

UtcTime NewYear(int year) { return {*engine::DateTime::From({.year = year})}; }

}  // namespace

bool ClockHistory::IsPossible(UtcTime now) { return now >= NewYear(2020) && now < NewYear(2100); }

bool ClockHistory::IsPlausible(UtcTime now) const {
  return IsPossible(now) && engine::SecondsBetween(now, Read().confirmed) <= kTolerance;
}

double ClockHistory::SecondsLost(UtcTime now) const {
  if (IsPlausible(now)) return 0;
  const Record record = Read();
  const UtcTime continued = engine::AddSeconds(context.scene.clock.Utc(), -record.deviceAhead);
  // At most a day: the device may have got another wrong date meanwhile.
  const double passed = std::clamp<double>(engine::SecondsBetween(record.latest, continued), 0, kSecondsPerDay);
  return std::max(engine::SecondsBetween(now, record.latest) + passed, 0.0);
}

bool ClockHistory::IsConfirmed(UtcTime date) const { return date <= Read().confirmed; }

void ClockHistory::Confirm(UtcTime now) const {
  Record record = Read();
  record.confirmed = now;
  Save(record);
}

bool ClockHistory::Begin(UtcTime now, engine::LocalTime local, bool certain) const {
  Record record = Read();
  const double ahead = engine::SecondsBetween(now, record.latest);
  const bool wasAhead = ahead > kTolerance;
  if (wasAhead && !certain) return false;

  const bool isNew = record.latest.ticks == 0;
  const double zone = engine::SecondsBetween<engine::DateTime>(now, local);
  const auto wrongStart = std::ranges::upper_bound(record.starts, now);
  const ClockSetBack change{.now = now,
                            .seconds = wasAhead ? ahead : 0,
                            .since = wrongStart == record.starts.end() ? now : *wrongStart,
                            .zoneBefore = isNew ? zone : record.zone,
                            .zone = zone};
  const bool moves = isNew || wasAhead || zone != record.zone;

  auto together = context.store.Transaction();
  if (moves) {
    context.scene.log.Info(engine::Format("The clock is set back by {0} s, and its zone from {1} s to {2} s",
                                          change.seconds, change.zoneBefore, change.zone));
    context.hooks.clockSetBack(change);
  }
  record.latest = wasAhead ? now : std::max(record.latest, now);
  record.zone = zone;
  record.deviceAhead = engine::SecondsBetween(now, context.scene.clock.Utc());
  record.starts.erase(wrongStart, record.starts.end());
  record.starts.push_back(now);
  if (record.starts.size() > kKeptStarts) record.starts.erase(record.starts.begin());
  Save(record);
  together.Commit();
  return moves;
}

void ClockHistory::SaveLatest(UtcTime now) const {
  Record record = Read();
  if (now <= record.latest) return;
  record.latest = now;
  Save(record);
}

ClockHistory::Record ClockHistory::Read() const { return context.store.GetObjectData<Record>(kKey); }

// Not announced: it changes every minute, and alone it is no reason to update the cloud archive.
void ClockHistory::Save(const Record& record) const { context.store.GetPreferences().SetObject(kKey, record); }

}  // namespace game
