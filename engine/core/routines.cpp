#include "engine/core/routines.h"

#include "engine/core/scene.h"
#include "engine/core/scheduler.h"

namespace engine {

Handle Routines::Run(Routine routine) {
  if (started.size() == started.capacity()) std::erase_if(started, [](const Handle& h) { return !h.Running(); });
  Task& task = scene.scheduler.Add(std::move(routine), owner, nullptr);
  const Handle handle = started.emplace_back(task);
  task.Resume();
  return handle;
}

void Routines::StopAll() {
  while (!started.empty()) {  // a local's destructor may start another
    for (const Handle& handle : std::exchange(started, {})) handle.Stop();
  }
}

}  // namespace engine
