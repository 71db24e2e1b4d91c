#pragma once

#include "tests/deriz/level_from.h"

namespace deriz {

// Nine rows of empty cells on which nothing spawns, for objects to be tried on, and an island above them on which a
// move touches nothing. Objects stand in rows 1 and 2, so that pieces can be laid on the floor below them.
class Yard : public LevelFrom {
 public:
  using Words = std::map<Coord, std::string>;

  // `head` is said about the level and `tail` about its page. It has a hundred moves, and a goal that nothing meets.
  Yard(const std::string& goals, const std::string& tail, const Words& words = {}, const std::string& head = "",
       uint64_t seed = 1);

  void Put(Coord at, EliminateItemType type);
  // These come back when the board rests.
  void Hammer(Coord at);
  void QuietMove();
  // A swap that matches the first three cells of the floor, of which only the last lies below column 2.
  void MatchOnTheFloor(EliminateItemType colour);
  // A special piece is laid there and tapped.
  void Fire(Coord at, EliminateItemType special);
  // This one when its pieces have changed places.
  void BeginQuietMove();

  // One hit of a reaction of its own, without a step.
  void Hit(Coord at, EliminateItemType type = EliminateItemType::Bomb);

  // As the pilot lists them.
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
