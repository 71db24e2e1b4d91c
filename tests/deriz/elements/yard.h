#pragma once

#include "tests/deriz/level_from.h"

namespace deriz {

// Nine rows of empty cells on which nothing spawns, for trying out objects. Above them is an island, where a move can
// be made that touches nothing else. Objects stand in rows 1 and 2, so that pieces can be put on the floor below them.
class Yard : public LevelFrom {
 public:
  using Words = std::map<Coord, std::string>;

  // `head` adds lines about the level, and `tail` about its page. The level has a hundred moves, and a goal that
  // nothing meets.
  Yard(const std::string& goals, const std::string& tail, const Words& words = {}, const std::string& head = "",
       uint64_t seed = 1);

  void Put(Coord at, EliminateItemType type);
  // These return when the board rests.
  void Hammer(Coord at);
  void QuietMove();
  // Makes a swap that matches the first three cells of the floor. Only the third is below an object in column 2.
  void MatchOnTheFloor(EliminateItemType colour);
  // A special piece is laid there and tapped.
  void Fire(Coord at, EliminateItemType special);
  // Returns as soon as the two pieces have changed places.
  void BeginQuietMove();

  // Hits the cell once, in a reaction of its own, without running a step.
  void Hit(Coord at, EliminateItemType type = EliminateItemType::Bomb);

  // The objects, as the pilot's word `objects` lists them.
  Lines Objects() const;
  int Goal(EliminateItemType type) const { return Run().TargetCount(type, true); }
  // The living pieces of a type in the cells.
  int Count(EliminateItemType type) const;
};

// "item Bottles at 2,2 parts BottlesListener 1-2,2-3", or with its top left cell elsewhere.
std::string Block(EliminateItemType type, Coord at = {2, 2});

// The same word for all cells from one corner to another.
Yard::Words Area(Coord from, Coord to, const std::string& word, Yard::Words others = {});

}  // namespace deriz
