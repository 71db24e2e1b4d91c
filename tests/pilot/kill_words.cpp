#include <filesystem>
#include <iostream>
#include <sstream>

#include "engine/core/format.h"
#include "engine/system/files.h"
#include "tests/pilot/commits.h"
#include "tests/pilot/pilot.h"

namespace pilot {
namespace {

namespace fs = std::filesystem;

// A kill leaves the save folder as it is at that moment. So instead of killing the game again and again, this keeps a
// copy of every state that the folder goes through: it looks before each commit of any database and after each step.
class Kills {
 public:
  explicit Kills(Pilot& pilot) : pilot(pilot) {}

  void Begin() {
    if (Folder().empty()) throw std::runtime_error("kills need --save");
    states.clear();
    seen.clear();
    copies.emplace();
    stepping = pilot.stepped.On([this] { Look(); });
    committing = Commits::coming.On([this] {
      Look();
      seen.clear();  // The file's time may be too coarse to tell of it.
    });
    Look();
  }

  // Starts the game on each state, and says each different answer once, in the order in which they first came.
  void Judge(std::string_view words) {
    if (!committing) throw std::runtime_error("say kills first");
    Look();
    stepping.End();
    committing.End();
    std::vector<std::string> outcomes;
    for (const Options& state : states) {
      const std::string outcome = Ask(state, words);
      if (std::ranges::count(outcomes, outcome) == 0) pilot.Say(outcomes.emplace_back(outcome));
    }
  }

 private:
  const std::string& Folder() const { return pilot.options.run.dataFolder; }

  void Look() {
    const std::vector<size_t> listing = Listing();
    if (std::exchange(seen, listing) == listing) return;
    Options& state = states.emplace_back(pilot.options);
    state.run.dataFolder = engine::Format("{0}/{1}", copies->path, states.size());
    state.date = pilot.scene.clock.Utc();
    state.saved.clear();
    state.sound.clear();
    fs::copy(Folder(), state.run.dataFolder, fs::copy_options::recursive);
  }

  // Sizes and times. A database's shared index is left out: it is made again after a kill.
  std::vector<size_t> Listing() const {
    std::vector<size_t> digests;
    for (const fs::directory_entry& file : fs::recursive_directory_iterator(Folder())) {
      if (!file.is_regular_file() || file.path().string().ends_with("-shm")) continue;
      digests.push_back(file.file_size());
      digests.push_back(file.last_write_time().time_since_epoch().count());
    }
    return digests;
  }

  static std::string Ask(const Options& state, std::string_view words) {
    std::ostringstream heard;
    const engine::Hold listening([usual = std::cout.rdbuf(heard.rdbuf())] { std::cout.rdbuf(usual); });
    std::optional<Pilot> again(state);
    for (const std::string_view line : engine::Split(words, ';')) {
      if (engine::Trim(line) != "again") {
        again->Do(line);
        continue;
      }
      Options later = state;
      later.date = again->scene.clock.Utc();
      again.emplace(later);
    }
    const std::string answers = heard.str();
    return engine::Join(engine::Split(engine::Trim(answers), '\n'), " | ");
  }

  Pilot& pilot;
  engine::Hold stepping, committing;
  std::optional<engine::TemporaryFolder> copies;
  std::vector<Options> states;
  std::vector<size_t> seen;
};

}  // namespace

void LearnKillWords(Pilot& pilot) {
  Kills& kills = pilot.Keep<Kills>(pilot);
  pilot.Learn("kills", [&](Arguments) { kills.Begin(); });
  pilot.Learn("fail-save COUNT", [](Arguments a) { Commits::untilFailure = Whole(a[0]); });
  pilot.Learn("killed WORDS...", [&](Arguments a) { kills.Judge(engine::Join(a, " ")); });
}

}  // namespace pilot
