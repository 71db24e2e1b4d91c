#include "analytics/trackers/attribution_rules.h"

#include "engine/core/format.h"

namespace game {
namespace {

constexpr float kOpenEnd = 999'999'999.0f;

std::optional<float> Bound(std::string_view text, float open) {
  return text == "#" ? open : engine::Parse<float>(text);
}

}  // namespace

std::optional<AdjustEventInfo> AdjustEventInfo::From(const TrackEventData::Adjust& row) {
  AdjustEventInfo info{.excelData = &row};
  if (row.conditionType == ConditionTypeEqual) info.lower = engine::Parse<float>(row.condition);
  if (row.conditionType != ConditionTypeBetween) return info;

  const std::string_view text = engine::Trim(row.condition);
  if (text.size() < 2) return std::nullopt;
  const std::vector<std::string_view> bounds = engine::Split(text.substr(1, text.size() - 2), ',');
  if (bounds.size() < 2) return std::nullopt;
  info.lower = Bound(bounds[0], -kOpenEnd);
  info.upper = Bound(bounds[1], kOpenEnd);
  info.wrongBrackets = (text.front() != '[' && text.front() != '(') + (text.back() != ']' && text.back() != ')');
  return info;
}

bool AdjustEventInfo::NeedsNumber() const {
  return excelData->conditionType == ConditionTypeEqual || excelData->conditionType == ConditionTypeBetween;
}

bool AdjustEventInfo::IsDuplicateOf(const AdjustEventInfo& other) const {
  const int type = excelData->conditionType;
  if (type != other.excelData->conditionType) return false;
  return type == ConditionTypeNone ||
         (type == ConditionTypeExact && excelData->condition == other.excelData->condition);
}

bool AdjustEventInfo::IsMetBy(const std::vector<std::string>& details) const {
  const int type = excelData->conditionType;
  if (type == ConditionTypeNone) return true;
  if (details.empty()) return false;
  if (type == ConditionTypeExact) return details[0] == excelData->condition;

  const std::optional<float> value = engine::Parse<float>(details[0]);
  if (!value || !lower || *value < *lower) return false;
  return type == ConditionTypeEqual || (upper && *value < *upper);
}

}  // namespace game
