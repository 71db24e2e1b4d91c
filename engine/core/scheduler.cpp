#include "engine/core/scheduler.h"

#include "engine/core/log.h"

namespace engine {

Task::Task(Scheduler& scheduler, Routine started, const RoutineOwner* owner, Task* parent)
    : scheduler(scheduler), routine(std::move(started)), owner(owner), parent(parent), innermost(routine.frame) {
  routine.frame.promise().task = this;
}

void Task::WakeIn(int64_t steps) {
  if (!stopped) wakeStep = scheduler.step + steps;
}

void Task::Resume() {
  if (stopped) return;
  wakeStep = kNever;
  for (Task* task = this; task; task = task->parent) ++task->pins;
  innermost.resume();

  const bool finished = routine.frame.done();
  if (finished) ReportFailure();
  const bool announce = finished && !stopped;
  stopped |= finished;
  for (Task* task = this; task; task = task->parent) {
    --task->pins;
    task->FreeIfStopped();
  }
  if (!announce) return;
  MarkFinished();
  if (parent && --parent->branchesLeft == 0) parent->Resume();
}

bool Task::Fork(std::vector<Routine>& routines) {
  branches.clear();
  branchesLeft = static_cast<int>(routines.size()) + 1;  // one more, so that no branch resumes us from in here
  for (Routine& branch : routines) {
    if (stopped) break;
    Task& task = scheduler.Add(std::move(branch), owner.Get(), this);
    branches.emplace_back(task);
    task.Resume();
  }
  return --branchesLeft > 0;
}

void Task::Stop() {
  if (stopped) return;
  stopped = true;
  wakeStep = kNever;
  MarkStopped();
  ++pins;
  for (const Handle& branch : branches) branch.Stop();
  --pins;
  FreeIfStopped();
}

void Task::ReportFailure() const {
  if (const auto& failure = routine.frame.promise().failure) {
    scheduler.log.Failure(owner ? "routine of " + owner->Path() : "routine", failure);
  }
}

void Task::FreeIfStopped() {
  if (!stopped || pins > 0 || !routine.frame) return;
  scheduler.someFreed = true;
  const Routine freed = std::move(routine);
}

void Scheduler::StopAll() {
  for (size_t i = 0; i < tasks.size(); ++i) tasks[i]->Stop();
}

Task& Scheduler::Add(Routine routine, const RoutineOwner* owner, Task* parent) {
  return *tasks.emplace_back(std::make_unique<Task>(*this, std::move(routine), owner, parent));
}

void Scheduler::ResumeDue() {
  for (size_t i = 0; i < tasks.size(); ++i) {
    if (tasks[i]->wakeStep <= step) tasks[i]->Resume();
  }
  if (std::exchange(someFreed, false)) std::erase_if(tasks, [](const auto& task) { return task->stopped; });
}

}  // namespace engine
