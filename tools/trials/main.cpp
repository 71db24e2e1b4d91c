// try_levels [--log] PLAYS [LEVEL...]: lets the players play the levels as they are drawn now, all of them unless some
// are named. The simple player plays a third as often, and the newcomer only the levels that have an aim for newcomers.
// With --threads N it leaves the other cores alone. With --strategy TYPE GEAR SET only the player whom figures.tsv
// names for a level plays it, under that strategy. The table of figures goes to standard output; what went wrong, and
// the automatic player's log, to standard error.
#include <algorithm>
#include <atomic>
#include <iostream>
#include <span>
#include <stdexcept>
#include <thread>

#include "deriz/board/level/drawn_level.h"
#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tools/levels/level_baker.h"
#include "tools/tables/level_sheets.h"
#include "tools/trials/figures.h"

namespace {

constexpr int kMaxPlays = 100'000;
constexpr size_t kPlaysPerSimpleOne = 3;
constexpr size_t kShownFaults = 3;

struct Options {
  bool log = false;
  std::optional<tools::TrialStrategy> strategy;
  size_t threads = std::max(std::thread::hardware_concurrency(), 1u);
  size_t plays = 0;
  std::vector<int> levels;
};

std::string Assets() { return engine::ProgramFolder() + "/assets"; }

tools::TrialStrategy ReadStrategy(std::span<char*> words) {
  constexpr std::string_view kTypes[] = {"None", "Hard", "Easy", "AlmostWin"};
  if (words.size() < 3) throw std::runtime_error("a strategy has a type, a gear and a set");
  const auto* type = std::ranges::find(kTypes, std::string_view(words[0]));
  const std::optional<int> gear = engine::Parse<int>(words[1]), set = engine::Parse<int>(words[2]);
  if (type == std::end(kTypes) || !gear || !set) throw std::runtime_error("there is no such strategy");
  return {static_cast<deriz::DynamicStrategy>(type - kTypes), *gear, *set};
}

Options ReadOptions(std::span<char*> arguments) {
  Options options;
  const std::vector<int> known = tools::AllLevels(Assets());
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string_view word = arguments[i];
    const int number = engine::Parse<int>(word).value_or(0);
    if (word == "--log") {
      options.log = true;
    } else if (word == "--strategy") {
      options.strategy = ReadStrategy(arguments.subspan(i + 1));
      i += 3;
    } else if (word == "--threads") {
      const int threads = ++i < arguments.size() ? engine::Parse<int>(arguments[i]).value_or(0) : 0;
      if (threads < 1) throw std::runtime_error("the number of threads is missing");
      options.threads = threads;
    } else if (options.plays == 0) {
      if (number < 1 || number > kMaxPlays)
        throw std::runtime_error(engine::Format("{0} isn't a number of plays", word));
      options.plays = number;
    } else {
      if (std::ranges::count(known, number) == 0)
        throw std::runtime_error(engine::Format("there is no level {0}", word));
      options.levels.push_back(number);
    }
  }
  if (options.plays == 0) throw std::runtime_error("the number of plays is missing");
  if (options.levels.empty()) options.levels = known;
  return options;
}

// Room for the plays of each level. Under a strategy only the better player plays, or both where the table names none.
// Where both play, the simple player plays less: it is seldom the better one, and a few plays show that.
std::vector<tools::Plays> PlaysToMake(const Options& options) {
  tools::Figures figures;
  if (options.strategy) figures = tools::ReadFigures(engine::ReadFile(Assets() + "/levels/figures.tsv").value_or(""));
  std::vector<tools::Plays> all;
  for (const int level : options.levels) {
    const std::string& better = figures[level]["player"];
    tools::Plays& plays = all.emplace_back();
    if (better != tools::kSimple) plays.automatic.resize(options.plays);
    if (better == tools::kSimple) plays.simple.resize(options.plays);
    if (better.empty()) plays.simple.resize((options.plays + kPlaysPerSimpleOne - 1) / kPlaysPerSimpleOne);
    if (!options.strategy && tools::NewcomersAimOf(level) > 0) plays.newcomer.resize(options.plays);
  }
  return all;
}

// A level's plays have the seeds 1, 2, 3..., so the figures don't depend on the number of cores.
std::vector<tools::Plays> PlayAll(const Options& options) {
  std::vector<tools::Plays> all = PlaysToMake(options);
  const tools::TrialStrategy strategy = options.strategy.value_or(tools::TrialStrategy());
  std::atomic<size_t> next = 0;
  const auto work = [&] {
    engine::Headless headless;
    for (size_t job = next++; job < all.size() * options.plays; job = next++) {
      const size_t row = job / options.plays, play = job % options.plays;
      const int level = options.levels[row];
      auto& [simple, automatic, newcomer] = all[row];
      if (play < simple.size()) simple[play] = tools::PlayTrial(headless, level, play + 1, strategy);
      if (!automatic.empty()) automatic[play] = tools::PlayAutoTrial(headless, level, play + 1, strategy);
      if (!newcomer.empty()) newcomer[play] = tools::PlayNewcomerTrial(headless, level, play + 1);
    }
  };
  std::vector<std::thread> workers(options.threads);
  for (std::thread& worker : workers) worker = std::thread(work);
  for (std::thread& worker : workers) worker.join();
  return all;
}

tools::Aim AimOfShipped(int level) {
  const std::string drawing = engine::ReadFile(engine::Format("{0}/levels/{1}.level", Assets(), level)).value_or("");
  return tools::AimOf(level, deriz::CompileDrawnLevel(drawing).cover.subLevels.front());
}

// Prints the first faults, and returns how many there were.
size_t ReportFaults(std::span<const tools::Trial> trials, std::string_view player) {
  size_t count = 0;
  for (const tools::Trial& trial : trials) {
    for (const std::string& fault : trial.faults) {
      if (++count <= kShownFaults) std::cerr << player << ": " << fault << '\n';
    }
  }
  if (count > kShownFaults) std::cerr << player << ": " << count - kShownFaults << " more faults in this level\n";
  return count;
}

}  // namespace

int main(int count, char** arguments) try {
  const Options options = ReadOptions({arguments + 1, arguments + count});
  const std::vector<std::string> mistakes = tools::BakeLevels(Assets(), engine::ProgramFolder() + "/content");
  for (const std::string& mistake : mistakes) std::cerr << mistake << '\n';
  if (!mistakes.empty()) return 1;  // The wrong drawings' levels are still those from before.
  const std::vector<tools::Plays> all = PlayAll(options);
  size_t faults = 0;
  std::cout << (options.strategy ? tools::StrategyHeader() : tools::FiguresHeader());
  for (size_t row = 0; row < all.size(); ++row) {
    const int level = options.levels[row];
    const tools::Plays& plays = all[row];
    std::cout << (options.strategy ? tools::StrategyRow : tools::FiguresRow)(level, AimOfShipped(level), plays);
    if (options.log) std::cerr << tools::LevelLog(level, plays.automatic);
    faults += ReportFaults(plays.simple, tools::kSimple) + ReportFaults(plays.automatic, tools::kAutomatic) +
              ReportFaults(plays.newcomer, "newcomer");
  }
  return faults == 0 ? 0 : 1;
} catch (const std::exception& error) {
  std::cerr << "error: " << error.what()
            << "\nusage: try_levels [--log] [--threads N] [--strategy TYPE GEAR SET] "
               "PLAYS [LEVEL...]\n";
  return 2;
}
