#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <vector>

#include "engine/core/routine.h"

namespace engine {

class Log;
class Scheduler;

// One started routine together with the routines that it awaits one at a time. The game only ever sees its `Handle`.
class Task final : public Activity {
 public:
  Task(Scheduler& scheduler, Routine routine, const RoutineOwner* owner, Task* parent);

  void Stop() override;
  void Resume();
  void WakeIn(int64_t steps);
  // Says where to resume. Without `WakeIn`, it resumes only when what it awaits has ended.
  void Park(std::coroutine_handle<> frame) { innermost = frame; }
  // Starts routines beside each other and returns whether one of them is left to wait for.
  bool Fork(std::vector<Routine>& routines);

 private:
  friend class Scheduler;
  static constexpr int64_t kNever = std::numeric_limits<int64_t>::max();

  void ReportFailure() const;
  void FreeIfStopped();

  Scheduler& scheduler;
  Routine routine;
  Ref<const RoutineOwner> owner;
  Task* parent;
  std::vector<Handle> branches;
  int branchesLeft = 0;
  std::coroutine_handle<> innermost;
  int64_t wakeStep = kNever;
  int pins = 0;  // how often it, or a branch that may use its locals, is on the call stack
  bool stopped = false;
};

// Resumes routines in the order of their start.
class Scheduler {
 public:
  Scheduler(const int64_t& step, Log& log) : step(step), log(log) {}
  ~Scheduler() { StopAll(); }

  // The task has not run yet: call `Resume`.
  Task& Add(Routine routine, const RoutineOwner* owner, Task* parent);
  void ResumeDue();
  void StopAll();

 private:
  friend class Task;
  const int64_t& step;
  Log& log;
  std::vector<std::unique_ptr<Task>> tasks;
  bool someFreed = false;
};

}  // namespace engine
