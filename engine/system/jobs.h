#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/core/hold.h"

namespace engine {

class Log;

// Runs work on other threads, and calls back on the main one.
class Jobs {
 public:
  explicit Jobs(Log& log);
  ~Jobs();  // cancels the open jobs and waits for them

  // From any thread: runs at the start of the next step, in order. A failure doesn't stop the others.
  void Post(std::function<void()> action);
  // The same from the main thread. Dropping the hold cancels the action.
  Hold Later(std::function<void()> action);

  // Runs `work` on a thread of its own, then `done` at the start of a later step, even if `work` threw (which is
  // logged). Dropping the hold sets `cancelled` and silences `done`.
  Hold Start(std::function<void(const std::atomic<bool>& cancelled)> work, std::function<void()> done);

  void Deliver();

  // Whether a step waits for the open jobs and delivers them in the order of their start, so that runs repeat exactly.
  // A game in a window switches it off.
  bool lockstep = true;

 private:
  struct Job;
  void DeliverPosted();

  Log& log;
  std::mutex mutex;
  std::vector<std::function<void()>> posted;
  std::atomic<bool> somePosted = false;
  std::vector<std::shared_ptr<Job>> open;
};

}  // namespace engine
