#pragma once

#include "deriz/eliminate_types.h"
#include "engine/core/event.h"

namespace deriz {

// The number of coins that the display promises for the level.
class BonusCounter {
 public:
  // On a coin level it counts the coins that the player has collected.
  BonusCounter(LevelDifficulty difficulty, bool isCoinLevel) : bonusNumber(isCoinLevel ? 0 : StartFor(difficulty)) {}

  int BonusCount() const { return bonusNumber; }
  void Set(int count) { changed.Raise(bonusNumber = count); }
  void Add(int count) { Set(bonusNumber + count); }

  engine::Event<int> changed;

 private:
  static constexpr int StartFor(LevelDifficulty difficulty) {
    constexpr int kStarts[] = {25, 50, 100, 0};
    return kStarts[static_cast<int>(difficulty)];
  }

  int bonusNumber;
};

}  // namespace deriz
