// try_levels PLAYS [LEVEL...]: lets the simple player play the baked levels, all of them unless some are named.
// The table of figures goes to standard output, and what went wrong to standard error.
#include <algorithm>
#include <atomic>
#include <iostream>
#include <thread>

#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tools/tables/level_sheets.h"
#include "tools/trials/figures.h"

namespace {

using Trials = std::vector<tools::Trial>;

// A level's plays have the seeds 1, 2, 3..., so the figures don't depend on the number of cores.
std::vector<Trials> PlayAll(const std::vector<int>& levels, size_t plays) {
  std::vector<Trials> trials(levels.size(), Trials(plays));
  std::atomic<size_t> next = 0;
  const auto work = [&] {
    engine::Headless headless;
    for (size_t job = next++; job < levels.size() * plays; job = next++) {
      trials[job / plays][job % plays] = tools::PlayTrial(headless, levels[job / plays], job % plays + 1);
    }
  };
  std::vector<std::thread> workers(std::max(std::thread::hardware_concurrency(), 1u));
  for (std::thread& worker : workers) worker = std::thread(work);
  for (std::thread& worker : workers) worker.join();
  return trials;
}

}  // namespace

int main(int count, char** arguments) {
  std::vector<int> numbers;
  for (int i = 1; i < count; ++i) numbers.push_back(engine::Parse<int>(arguments[i]).value_or(0));
  if (numbers.empty() || std::ranges::min(numbers) < 1) {
    std::cerr << "usage: try_levels PLAYS [LEVEL...]\n";
    return 2;
  }
  std::vector<int> levels(numbers.begin() + 1, numbers.end());
  if (levels.empty()) levels = tools::AllLevels(engine::ProgramFolder() + "/assets");

  const std::vector<Trials> trials = PlayAll(levels, numbers.front());
  bool sound = true;
  std::cout << tools::kFiguresHeader;
  for (size_t i = 0; i < levels.size(); ++i) {
    std::cout << tools::FiguresRow(levels[i], trials[i]);
    for (const tools::Trial& trial : trials[i]) {
      for (const std::string& fault : trial.faults) std::cerr << fault << '\n';
      sound = sound && trial.faults.empty();
    }
  }
  return sound ? 0 : 1;
}
