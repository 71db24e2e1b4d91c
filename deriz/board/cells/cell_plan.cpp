#include "deriz/board/cells/cell_plan.h"

#include <algorithm>

namespace deriz {

bool CellPlan::IsDynamicStrategyItemIDExist(int itemID) const {
  return dynamicStrategyItemIDList.empty() || std::ranges::count(dynamicStrategyItemIDList, itemID) > 0;
}

bool CellPlan::RemoveDynamicStrategyItemID(int itemID) {
  const auto found = std::ranges::find(dynamicStrategyItemIDList, itemID);
  if (found == dynamicStrategyItemIDList.end()) return false;
  dynamicStrategyItemIDList.erase(found);
  return true;
}

const DerizInfor* CellPlan::GetDynamicStrategySyntheticPropDerizInfor() const {
  const auto& shapes = dynamicStrategySyntheticPropDerizInforList;
  return shapes.empty() ? nullptr : &shapes.front();
}

}  // namespace deriz
