#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/handle.h"
#include "engine/core/step.h"

namespace engine {

class Task;

// What a coroutine returns. Nothing of it runs until it is given to `Run` or awaited; then it runs up to its first
// wait inside that call. It can wait for:
//
//   co_await NextStep{};            co_await Seconds(0.5);           co_await OtherRoutine();
//   co_await AllOf(A(), B());       co_await handle;                 co_await signal.Wait();
//
// Stopping it stops the routines that it awaits, except behind a handle, and destroys its locals, so marks and locks
// belong there. Stopped from inside, it runs on to its next wait first. An exception travels to whoever awaits it, and
// at the top into the log. Reference parameters and a lambda's captures are not kept alive: take values, and `Ref`s.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Frame = std::coroutine_handle<promise_type>;

  struct promise_type {
    struct ReturnToCaller : std::suspend_always {
      std::coroutine_handle<> await_suspend(Frame frame) noexcept { return frame.promise().caller; }
    };
    Routine get_return_object() { return Routine(Frame::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    ReturnToCaller final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }

    Task* task = nullptr;
    std::coroutine_handle<> caller = std::noop_coroutine();
    std::exception_ptr failure;
  };

  Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(frame, other.frame);
    return *this;
  }
  ~Routine() {
    if (frame) frame.destroy();
  }

  bool await_ready() const noexcept { return false; }
  bool await_suspend(Frame caller);
  void await_resume() const;

 private:
  friend class Task;
  explicit Routine(Frame frame) : frame(frame) {}
  Frame frame;
};

// Runs routines, whose failures are logged with its path.
class RoutineOwner : public Referable {
 public:
  virtual std::string Path() const = 0;

 protected:
  ~RoutineOwner() = default;
};

struct NextStep : std::suspend_always {
  void await_suspend(Routine::Frame frame) const;
};

// Begun in step n, half a second ends in step n + 30. Zero or less does not wait.
class [[nodiscard]] Seconds : public std::suspend_always {
 public:
  explicit Seconds(double seconds) : steps(StepsFor(seconds)) {}
  bool await_ready() const noexcept { return steps == 0; }
  void await_suspend(Routine::Frame frame) const;

 private:
  int64_t steps;
};

// Starts the routines in their order and ends with the last of them. A routine that fails is logged and counts as
// ended.
Routine AllOf(std::vector<Routine> routines);

template <class... R>
Routine AllOf(Routine first, R... others) {
  std::vector<Routine> routines;
  routines.push_back(std::move(first));
  (routines.push_back(std::move(others)), ...);
  return AllOf(std::move(routines));
}

// Waits, then calls: `Run(After(0.5, [this] { ... }))`.
Routine After(double seconds, std::function<void()> call);

struct HandleWait : std::suspend_always {
  bool await_ready() const noexcept { return !activity; }
  void await_suspend(Routine::Frame frame) const;
  Activity* activity;
};
inline HandleWait operator co_await(const Handle& handle) { return {{}, handle.Get()}; }

// Lets a routine wait for a callback:  Signal closed;  form.Show(closed.Callback());  co_await closed.Wait();
class Signal : private Activity {
 public:
  void Give() { MarkFinished(); }
  // Harmless to call twice, or after the signal is gone.
  std::function<void()> Callback();
  // Doesn't wait if the signal has been given.
  Handle Wait() { return Handle(*this); }

 private:
  void Stop() override { MarkStopped(); }
};

}  // namespace engine
