#include "engine/core/handle.h"

#include "engine/core/scheduler.h"

namespace engine {

Activity::~Activity() { MarkStopped(); }

void Activity::WakeAtEnd(Task& waiter) { waiters.emplace_back(waiter); }

void Activity::MarkFinished() {
  Retire();
  // A waiter may destroy this activity: nothing of it is touched once the first goes on.
  for (const Ref<Task>& waiter : std::exchange(waiters, {})) {
    if (waiter) waiter->Resume();
  }
}

void Activity::MarkStopped() {
  Retire();
  for (const Ref<Task>& waiter : std::exchange(waiters, {})) {
    if (waiter) waiter->WakeIn(1);
  }
}

}  // namespace engine
