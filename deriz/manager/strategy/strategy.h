#pragma once

#include <functional>
#include <optional>

#include "deriz/manager/strategy/dynamic_strategy.h"
#include "deriz/manager/strategy/strategy_draws.h"

namespace engine {
class Log;
}

namespace deriz {

class EliminateResource;
class EliminateSpawn;
class LevelRun;
struct EliminateSettings;

// The strategy's data in force, and what it says about a level. It outlasts levels, as the host's settings do.
class Strategy {
 public:
  Strategy(EliminateSettings& settings, engine::Log& log) : settings(settings), log(log) {}

  // Without `strategyData` the data in force stays, and so does what has qualified. `run` may be null.
  bool SetDynamicStrategy(DynamicStrategy type, int gear, const EliminateDynamicStrategy* strategyData,
                          const LevelRun* run);
  // Loads the module's own data if none is in force.
  void BeginLevel(EliminateResource& resources);
  void Qualify(const LevelRun& run);

  // The segment for the move that has just been counted, or null. At a level's start it only finds those that qualify.
  const PropSegment* GetOneDynamicStrategyPropSegment(const LevelRun& run, bool isStartShow);
  // The chance that the spawner repeats its last colour; -1 if no rule applies.
  float GetDynamicStrategySpawnSameTypeRate(const LevelRun& run, const EliminateSpawn* spawner) const;

  void LogResult(const MoveResult& result) const;
  void LogResults(std::span<const MoveResult> results) const;

  std::function<void(const MoveResult&)> OneStepDynamicStrategyPropInfor;  // kept for the host, never called

 private:
  // Logs the gear. A gear that the data doesn't have is replaced by the last that it has.
  void DynamicLog();
  void LogQualification(const StrategyDraws& draws) const;

  EliminateSettings& settings;
  engine::Log& log;
  std::optional<EliminateDynamicStrategy> dynamicStrategyData;
};

}  // namespace deriz
