#pragma once

#include <functional>
#include <map>
#include <vector>

#include "frame/context.h"
#include "frame/messages/message_center.h"
#include "levelflow/strategy/level_strategy_data.h"

namespace game {

struct EliminateData;
struct EliminateFailData;
struct PurchaseDetail;

// Makes the newest level easier or harder. It counts how the player fares, and keeps at most one rule of
// level_strategy_rules.cpp active until its uses are spent.
class LevelStrategyServices {
 public:
  explicit LevelStrategyServices(Context& context) : context(context), subscriptions(context.messages) {}

  void Init();
  // Turns on the highest rule that holds, unless one as high is active, and runs the active rule's action.
  const LevelStrategyEnd& LevelStrategy();
  // The levels that the coins of a purchase should last, for each unit of its price.
  float PayFormula() const;

  const LevelStrategyCondition& Condition() const { return levelStrategyCondition; }

 private:
  struct LevelStrategyData {
    int Priority;
    std::function<bool()> Judge;
    std::function<void()> TurnOn;
  };

  void AddRules();
  void AddLevelStrategyData(LevelStrategyTpye levelStrategyTpye, int priority, std::function<bool()> judge,
                            std::function<void()> turnOn, std::function<void()> action);
  void LogState() const;

  void MessageUpdateVictory(const EliminateData& win);
  void MessageUpdateFail(const EliminateFailData& loss);
  void MessageUpdateResurrection();
  void MessageUpdateEndGame();
  void MessageUpdatePag(const PurchaseDetail& purchase);
  void MessageCoinConsumption(int change);
  void MessageUpdateEnterGame(bool isNewest);
  void LevelStrategyConsume(LevelStrategyEndEnum moment);

  void CountSetback();
  void OpenPayWindow(const PurchaseDetail& purchase);
  int NewestLevel() const;
  void SaveCondition();
  void SaveEnd();

  Context& context;
  Subscriptions subscriptions;
  std::vector<LevelStrategyData> levelStrategyDatas;  // the highest first
  std::map<LevelStrategyTpye, std::function<void()>> levelStrategyActions;
  LevelStrategyCondition levelStrategyCondition;
  LevelStrategyEnd levelStrategyEnd;
};

}  // namespace game
