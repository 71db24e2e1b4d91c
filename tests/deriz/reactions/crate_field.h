#pragma once

#include <map>

#include "tests/deriz/level_from.h"

namespace deriz {

// A board drawn with one character a cell, on which nothing spawns or slides. Its crates neither fall nor match and
// have five lives, so that they record every hit.
//
//   # crate    M H V B E the special pieces    1-6 colours    P stops lines    - empty    . no cell
//
// `words` give other characters a meaning, or these another. `head` adds lines about the level, and `tail` about its
// page.
struct FieldDrawing {
  Lines rows;
  std::map<char, std::string> words{};
  std::string head{}, tail{};
};

class CrateField : public LevelFrom {
 public:
  explicit CrateField(const FieldDrawing& drawing, uint64_t seed = 1);

  // The lives that each crate has lost, top row first; `_` where there never was one.
  Lines Damage() const;
  int TotalDamage() const;

  // Sets off the piece without a touch, in the current step.
  void Fire(Coord at);
  // How many steps from now the cell's middle piece loses a life or goes.
  int StepsUntilHit(Coord at);

  EliminateReact& React() const { return Run().reactions; }

 private:
  Lines rows;
};

}  // namespace deriz
