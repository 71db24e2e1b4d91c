#pragma once

#include <limits>
#include <vector>

#include "deriz/words/cell_set.h"

namespace deriz {

// A match that the difficulty planner expects, or has found.
struct DerizInfor {
  EliminateItemType syntheticType = EliminateItemType::None;
  CellSet cells;
  int syntheticIndexH = 0;
  int syntheticIndexW = 0;
  EliminateItemType derizType = EliminateItemType::None;
  int index = 0;
  int minWeight = std::numeric_limits<int>::max();
  int maxWeight = 0;
  int totalWeight = 0;
  bool isChosen = false;
  int planNumber = 0;  // the shape's number in its plan; each of its cells has a copy of the shape
};

// What the difficulty planner expects of one cell, each list in the order in which it is to happen.
struct CellPlan {
  std::vector<int> dynamicStrategyItemIDList;  // the pieces that pass or stop here
  std::vector<DerizInfor> dynamicStrategySyntheticPropDerizInforList;

  // Both are true for any piece while nothing is planned. The first asks whether it is this piece's turn.
  bool IsDynamicStrategyItemIDDeriz(int itemID) const {
    return dynamicStrategyItemIDList.empty() || dynamicStrategyItemIDList.front() == itemID;
  }
  bool IsDynamicStrategyItemIDExist(int itemID) const;
  bool RemoveDynamicStrategyItemID(int itemID);
  const DerizInfor* GetDynamicStrategySyntheticPropDerizInfor() const;
};

}  // namespace deriz
