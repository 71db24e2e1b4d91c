#include "engine/system/jobs.h"

#include <thread>

#include "engine/core/log.h"

namespace engine {

struct Jobs::Job {
  std::function<void()> done;
  std::atomic<bool> cancelled = false, finished = false;
  std::exception_ptr failure;
  std::thread thread;
};

Jobs::Jobs(Log& log) : log(log) {}

Jobs::~Jobs() {
  for (const auto& job : open) job->cancelled = true;
  for (const auto& job : open) job->thread.join();
}

void Jobs::Post(std::function<void()> action) {
  const std::lock_guard lock(mutex);
  posted.push_back(std::move(action));
  somePosted = true;
}

Hold Jobs::Later(std::function<void()> action) {
  auto wanted = std::make_shared<bool>(true);
  Post([wanted, action = std::move(action)] {
    if (*wanted) action();
  });
  return Hold([wanted] { *wanted = false; });
}

Hold Jobs::Start(std::function<void(const std::atomic<bool>&)> work, std::function<void()> done) {
  const auto job = std::make_shared<Job>();
  job->done = std::move(done);
  job->thread = std::thread([&job = *job, work = std::move(work)] {
    try {
      work(job.cancelled);
    } catch (...) {
      job.failure = std::current_exception();
    }
    job.finished = true;
  });
  open.push_back(job);
  return Hold([weak = std::weak_ptr(job)] {
    if (const auto job = weak.lock()) job->cancelled = true;
  });
}

void Jobs::Deliver() {
  std::vector<std::shared_ptr<Job>> ended;
  for (auto& job : open) {
    if (!lockstep && !job->finished) continue;
    job->thread.join();
    ended.push_back(std::move(job));
  }
  if (!ended.empty()) std::erase(open, nullptr);

  DeliverPosted();  // a job's progress comes before its end
  for (const auto& job : ended) {
    if (job->failure) log.Failure("job", job->failure);
    if (!job->cancelled && job->done) log.Guard("end of a job", job->done);
  }
}

void Jobs::DeliverPosted() {
  if (!somePosted) return;
  std::vector<std::function<void()>> actions;
  {
    const std::lock_guard lock(mutex);
    actions.swap(posted);
    somePosted = false;
  }
  for (const auto& action : actions) log.Guard("posted action", action);
}

}  // namespace engine
