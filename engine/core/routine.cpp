#include "engine/core/routine.h"

#include "engine/core/scheduler.h"

namespace engine {
namespace {

Task& Park(Routine::Frame frame) {
  Task& task = *frame.promise().task;
  task.Park(frame);
  return task;
}

struct Fork : std::suspend_always {
  bool await_suspend(Routine::Frame frame) const { return Park(frame).Fork(*routines); }
  std::vector<Routine>* routines;
};

}  // namespace

bool Routine::await_suspend(Frame caller) {
  frame.promise().task = caller.promise().task;
  frame.resume();
  if (frame.done()) return false;
  frame.promise().caller = caller;
  return true;
}

void Routine::await_resume() const {
  if (frame.promise().failure) std::rethrow_exception(frame.promise().failure);
}

void NextStep::await_suspend(Routine::Frame frame) const { Park(frame).WakeIn(1); }

void Seconds::await_suspend(Routine::Frame frame) const { Park(frame).WakeIn(steps); }

void HandleWait::await_suspend(Routine::Frame frame) const { activity->WakeAtEnd(Park(frame)); }

Routine AllOf(std::vector<Routine> routines) { co_await Fork{{}, &routines}; }

Routine After(double seconds, std::function<void()> call) {
  co_await Seconds(seconds);
  call();
}

std::function<void()> Signal::Callback() {
  return [signal = Wait()] {
    if (signal.Running()) static_cast<Signal*>(signal.Get())->Give();
  };
}

}  // namespace engine
