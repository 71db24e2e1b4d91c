#pragma once

#include <span>
#include <vector>

#include "levelflow/strategy/level_strategy_data.h"
#include "levelflow/strategy/strategy_facts.h"

namespace game {

// One way to make the newest level easier or harder.
struct StrategyRule {
  enum class Players { All, Android, Others, OthersOfGroupsAC };

  struct Effect {
    deriz::DynamicStrategy dynamicStrategy;
    int difficulty;
  };
  // This many moves are taken from the newest level for good.
  struct MoveCut {
    int moves = 0;
    const char* log = nullptr;
  };

  // The record of this rule when it has just turned on.
  LevelStrategyEnd Activated() const;
  // What it does whenever it is found active.
  void Act(Context& context) const;

  LevelStrategyTpye id;
  Players players;
  int priority;
  bool (*judge)(const StrategyFacts& facts);
  Effect effect;
  std::span<const LevelStrategyEndEnum> usedUpBy;
  int uses = 1;
  // Called when the rule turns on: resets the counter that triggered it.
  void (*settle)(LevelStrategyCondition& counters, engine::LocalTime now) = nullptr;
  MoveCut cut{};
  const char* log;
};

// The rules for the player's platform and test group.
std::vector<StrategyRule> RulesOfThisPlayer(const Context& context);

}  // namespace game
