#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/math.h"
#include "engine/draw/offscreen_renderer.h"
#include "tests/pilot/options.h"
#include "tests/pilot/recording.h"

namespace game {
class App;
}

namespace pilot {

using Arguments = const std::vector<std::string>&;

// The whole game, played by words. A word that can't be carried out throws.
class Pilot {
 public:
  explicit Pilot(const Options& options);
  ~Pilot();

  // Starts the game. The first word does so by itself, except for `clock` and `mistreat`, which change how the game
  // starts. A second call does nothing.
  void Start();
  bool HasStarted() const { return started; }

  // Prints the line after "> ", then its answer. Empty lines and those that begin with # are skipped.
  void Execute(std::string_view line);

  // The same without printing the line.
  void Do(std::string_view line);

  // `usage` is the word and what follows it, "drag NAME DX DY [SECONDS]" or "type WORDS...". It says how many
  // arguments are taken, and a word may be learnt once for each count.
  void Learn(std::string usage, std::function<void(Arguments)> action);
  // Makes an object for what words share or collect. It is destroyed before the game.
  template <class T, class... A>
  T& Keep(A&&... arguments) {
    return *static_cast<T*>(kept.emplace_back(std::make_shared<T>(std::forward<A>(arguments)...)).get());
  }

  void Say(std::string_view answer) const;
  // At a time scale of 0 a step only serves keys and buttons.
  void Step(int64_t count = 1);
  // In real time, so the time scale decides how many steps that is.
  void Wait(double seconds);
  // Returns the seconds that it took; throws, naming what was `awaited`, after `limit` seconds.
  double StepUntil(const std::function<bool()>& done, double limit, std::string_view awaited);
  void Key(std::string_view name);
  // In screen pixels. Both return when the finger is up.
  void Tap(engine::Vec2 position);
  void Drag(engine::Vec2 from, engine::Vec2 to, float seconds);

  // The line that is being obeyed, without its first word.
  const std::string& RestOfLine() const { return restOfLine; }

  const Options options;
  standins::Network network;
  engine::Event<> stepped;

 private:
  struct Word {
    std::string usage;
    std::function<void(Arguments)> action;
  };

  void Frame(int steps);

  engine::OffscreenRenderer renderer;
  std::unique_ptr<Recording> recording;
  engine::Headless device;
  engine::Hold logging;
  standins::Phone nativePart;
  std::unique_ptr<game::App> game;
  std::vector<std::shared_ptr<void>> kept;
  std::vector<Word> words;
  std::string restOfLine;
  bool started = false;
  int64_t stepsTaken = 0;

 public:
  engine::Scene& scene;
  standins::Phone& phone;
  game::App& app;
};

// The vocabulary, a file for each group.
void LearnDeviceWords(Pilot& pilot);
void LearnMonkeyWords(Pilot& pilot);
void LearnPlayerWords(Pilot& pilot);
void LearnKillWords(Pilot& pilot);
void LearnLevelWords(Pilot& pilot);
void LearnFrameWords(Pilot& pilot);
void LearnPictureWords(Pilot& pilot);
void LearnPhoneWords(Pilot& pilot);
void LearnServerWords(Pilot& pilot);
void LearnTrackingWords(Pilot& pilot);
void LearnMistreatmentWords(Pilot& pilot);

}  // namespace pilot
