#pragma once

#include <functional>
#include <map>
#include <optional>
#include <set>
#include <stdexcept>
#include <string>

#include "deriz/tools/simple_player.h"
#include "engine/core/random.h"
#include "tests/pilot/pilot.h"
#include "tests/pilot/player/habits.h"

namespace game {
class BaseUIForm;
}

namespace pilot {

// A sensible person with a finger, who goes by what is on the screen, and so can take over at any moment and be
// interrupted at any step.
class Player {
 public:
  enum class Mood {
    Easy,      // takes a loss or two before paying to go on
    Stubborn,  // never gives a level up
    Careless,  // mostly gives up the next level that has no lesson, and is easy again
    Hurried,   // has the pilot win most levels
  };

  // For minutes there has been neither a free map nor a board that takes a move.
  struct Stuck : std::runtime_error {
    using runtime_error::runtime_error;
  };

  explicit Player(Pilot& pilot);

  // One look, and a tap or a move if one is called for. Heads for the next level with `toPlay`, else for the map.
  void Turn(bool toPlay);
  // Deals with what comes up and plays out a level that has begun, until the map is free. Plays on in the first levels,
  // which have no map between them.
  void GoHome();
  // Plays level after level, and then goes home.
  void PlayUntil(const std::function<bool()>& done);
  // Plays until a level is given up or lost, and may win some first; then goes home.
  void GiveUp();
  // Runs the errand, from the map and back to it. Returns the action that couldn't be done, if any.
  std::optional<std::string_view> Run(const Errand& errand);
  void MakeRounds();

  int NewestLevel() const;
  int Wins() const;
  // Since the map or the board was last free.
  double SecondsSinceFree() const { return Now() - lastFree; }

  Mood mood = Mood::Easy;
  bool spends = true;                   // real money, unasked
  engine::Event<std::string_view> did;  // each action, just before it

 private:
  game::BaseUIForm* Facing() const;
  std::optional<engine::Vec2> Reach(std::string_view name) const;
  bool Try(std::string_view action);
  bool Await(std::string_view action, double seconds);

  void Answer(const game::BaseUIForm& form);
  bool IsInTheMoodFor(const Choice& choice, const std::string& form) const;
  void OnHomeScreen();
  void OpenNextLevel();

  void OnBoard(deriz::LevelRun& level);
  bool BeginAttempt(deriz::LevelRun& level);
  bool UseBooster(deriz::LevelRun& level);
  void Move(deriz::LevelRun& level);

  bool IsStubborn() const;
  bool OneIn(int chances) { return dice.Whole(0, chances) == 0; }
  double Now() const { return pilot.scene.clock.Stepped(); }
  [[noreturn]] void Fail(std::string_view why) const;

  Pilot& pilot;
  game::App& app;
  engine::Random dice;

  bool wantsToPlay = false;
  double lastFree = 0;  // when the map or the board was last free
  int calmLooks = 0;    // in a row, at a free map

  // How often each choice may still be made, on the forms that are open.
  std::map<std::string, std::map<const Choice*, int>> visits;
  std::set<std::pair<std::string, std::string_view>> everDone;  // form and action

  engine::Ref<engine::Object> attempt;  // the root of the level that is being played
  int attemptsSinceWin = 0, winsSeen = 0;
  std::optional<deriz::Progress> lastMovedAt;
};

}  // namespace pilot
