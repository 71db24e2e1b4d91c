#pragma once

#include <vector>

#include "engine/core/ref.h"

namespace engine {

class Task;

// Something that goes on over several steps and ends by itself or is stopped: a routine, a sequence, a voice.
class Activity : public Referable {
 public:
  virtual ~Activity();
  virtual void Stop() = 0;
  void WakeAtEnd(Task& waiter);

 protected:
  // Both empty the handles. Whatever awaits a finished activity resumes at once; after a stop, in the next step.
  void MarkFinished();
  void MarkStopped();

 private:
  std::vector<Ref<Task>> waiters;
};

// Refers to an activity without keeping it alive: activities end with their owner. A routine can `co_await` one.
class Handle {
 public:
  Handle() = default;
  explicit Handle(Activity& activity) : activity(activity) {}

  // Does nothing if it is over.
  void Stop() const {
    if (activity) activity->Stop();
  }
  bool Running() const { return static_cast<bool>(activity); }
  Activity* Get() const { return activity.Get(); }

 private:
  Ref<Activity> activity;
};

}  // namespace engine
