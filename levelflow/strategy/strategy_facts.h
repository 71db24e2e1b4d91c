#pragma once

#include "data/level_kind.h"
#include "levelflow/strategy/level_strategy_data.h"

namespace game {

struct Context;

// What a difficulty rule may ask about the player and the level that is being entered. It changes nothing.
class StrategyFacts {
 public:
  // How the player's count compares with the given number.
  enum Comparison { Below = -1, Equal = 0, Above = 1 };

  StrategyFacts(Context& context, const LevelStrategyCondition& counters) : counters(counters), context(context) {}

  // K: the losses that a level may cost before the game helps.
  static int FailureAllowance(int level);
  // The ceiling of K times `factor`, in single precision: 0.6 of 5 is 3.
  static int ShareOfAllowance(int level, float factor);
  static int MathC(int level);

  int EnteredLevel() const;
  // Compares the newest level.
  bool IsLevel(Comparison type, int level) const;
  // Whether more than `day` calendar days lie between the last quit and now.
  bool SignInGame(int day) const;
  // Compares the losses with a share of the level's allowance.
  bool FaildCount(Comparison type, int level, float num) const;

  bool HardLevel(int level) const { return KindOf(level, true) == LevelBtnEnum::Hard; }
  bool SuperHardLevel(int level) const { return KindOf(level, true) == LevelBtnEnum::SuperHard; }
  bool NormalLevel(int level) const { return KindOf(level, false) == LevelBtnEnum::Normal; }

  bool HasEverPaid() const;
  // Whether the player has paid, and has spent much on the last levels, also by their own standard.
  bool OptimizePaidUserCoins() const;
  // Whether the coins of the last purchase are spent faster than its pay window expects.
  bool OutspendsPayWindow() const;

  bool IsPay() const { return counters.pay > 0; }
  // These two never hold for `Below`.
  bool IsEntriesNum(Comparison type, int num) const;
  bool SuccessiveVictories(Comparison type, int num) const;

  const LevelStrategyCondition& counters;

 private:
  int NewestLevel() const;
  LevelBtnEnum KindOf(int level, bool byTestGroup) const;

  Context& context;
};

}  // namespace game
