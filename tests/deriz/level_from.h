// Whole levels for tests, from drawn boards and played through the facade and the touch screen.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "deriz/eliminate.h"
#include "deriz/manager/eliminate_manager.h"
#include "deriz/manager/played_level.h"
#include "deriz/tools/board_text.h"
#include "deriz/tools/simple_player.h"
#include "tests/support/test_scene.h"

namespace deriz {

using Lines = std::vector<std::string>;

// The match game alone, with a host that only listens. A test fails if the game logs an error.
class MatchGame : public tests::TestScene {
 public:
  explicit MatchGame(uint64_t seed = 1, engine::HeadlessSettings settings = {});
  ~MatchGame();

  // Gives the host this drawing as its text for the level. If it has no goals, it gets one that can't be reached.
  void Offer(int level, const Lines& drawing);
  // Closes what is on show and shows the drawing as level 1. No step has run yet.
  void Show(const Lines& drawing, LevelDifficulty difficulty = LevelDifficulty::Normal, int times = 1);

  // These return when the finger is up, which is two steps later.
  void Swap(Coord from, EliminateDirection direction) { Play({from, from + Offset(direction)}); }
  void Tap(Coord cell) { Play({cell, cell}); }
  void Use(PropType booster, Coord cell) { Play({cell, cell, booster}); }
  void Play(const Move& move);

  // Both return the seconds that it took, and throw after two minutes.
  double StepUntil(const std::function<bool()>& done);
  // Runs until the board rests or the host has been told the outcome.
  double Settle();

  LevelRun& Run() const { return *game.GetManager().Run(); }
  EliminateGrid& Cell(Coord at) const { return *Run().Page().GetGrids()[at]; }
  // The type of the cell's middle piece; None for an empty cell.
  EliminateItemType TypeAt(Coord at) const;
  Lines Board(BoardDetail detail = BoardDetail::Middle) const { return BoardText(Run().Page(), detail); }
  int Score() const { return game.Score().score; }
  // Pieces of the six colours.
  int Removed() const;
  int TimesHeard(EliminateSoundType sound) const;

  Eliminate game;
  // What the host was told, such as "BonusTime", "Winned 0", "Losed Coke 99", "PropUsed 0" or "InteractionDone".
  Lines told;
  // As they stood when the last move was done.
  int moveRemoved = 0, moveScore = 0;
  std::map<std::string, std::string> hostTexts;  // by path

 private:
  void Listen();

  Lines heard;
  engine::Hold hearing;
};

// A drawing that is shown and has come to rest, ready for its first move.
class LevelFrom : public MatchGame {
 public:
  explicit LevelFrom(const Lines& drawing, uint64_t seed = 1, LevelDifficulty difficulty = LevelDifficulty::Normal);
  LevelFrom(std::initializer_list<const char*> drawing) : LevelFrom(Lines(drawing.begin(), drawing.end())) {}
};

// A full board of five colours without a move, on which nothing spawns or slides: (column + 2 x row) mod 5 + 1. `words`
// replace single cells; `head` adds lines about the level, and `tail` about its page.
Lines BoardT(const std::map<Coord, std::string>& words = {}, const std::string& head = "",
             const std::string& tail = "");

}  // namespace deriz
