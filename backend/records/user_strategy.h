#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// A rule from the server that applies to this user for a while.
struct UserStrategy {
  std::string id;
  int cycleIndex = 0;
  int64_t remainingTime = 0;  // milliseconds
  int64_t createTime = 0, baseStartTime = 0, baseEndTime = 0;
  std::vector<std::string> strategyInfoList;  // JSON texts
  void Wire(auto& w) { w(id, cycleIndex, remainingTime, createTime, baseStartTime, baseEndTime, strategyInfoList); }
};

}  // namespace game
