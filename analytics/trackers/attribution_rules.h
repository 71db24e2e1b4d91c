// Which rows of the attribution table an event meets.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "data/sheets/advertising.h"

namespace game {

// A row with its condition parsed.
struct AdjustEventInfo {
  static constexpr int ConditionTypeNone = 0;
  static constexpr int ConditionTypeEqual = 1;  // Despite the name: at least.
  static constexpr int ConditionTypeBetween = 2;
  static constexpr int ConditionTypeExact = 3;

  // None for an interval without two bounds.
  static std::optional<AdjustEventInfo> From(const TrackEventData::Adjust& row);

  bool NeedsNumber() const;
  // Whether the two can't be told apart, so that only one may be in the table.
  bool IsDuplicateOf(const AdjustEventInfo& other) const;
  // `details` may be empty. An interval includes its lower bound but not its upper, whatever its brackets.
  bool IsMetBy(const std::vector<std::string>& details) const;

  const TrackEventData::Adjust* excelData = nullptr;
  // `ConditionTypeEqual` has only the lower bound. If a bound isn't a number, no event meets the row.
  std::optional<float> lower, upper;
  int wrongBrackets = 0;
};

}  // namespace game
