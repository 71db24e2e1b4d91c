#include "analytics/trackers/tracker_adjust.h"

#include <algorithm>

#include "analytics/game_track_data.h"
#include "data/excel_mgr.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/core/scene.h"

namespace game::analytics {

TrackerAdjust::TrackerAdjust(Context& context) : context(context), invoker(context.scene) {}

void TrackerAdjust::Initialize() {
  for (const TrackEventData::Adjust& row : context.tables.GetList<TrackEventData::Adjust>()) AddRow(row);
}

void TrackerAdjust::AddRow(const TrackEventData::Adjust& row) {
  const engine::Log& log = context.scene.log;
  const std::optional<AdjustEventInfo> info = AdjustEventInfo::From(row);
  for (int faults = info ? info->wrongBrackets : 1; faults > 0; --faults) {
    log.Error("adjust打点数据区间配置错误，adjustID->" + row.adjustID);
  }
  if (!info) return;

  std::vector<AdjustEventInfo>& rows = eventInfoMap[row.eventName];
  if (std::ranges::any_of(rows, [&](const AdjustEventInfo& other) { return other.IsDuplicateOf(*info); })) {
    return log.Error(engine::Format("the attribution row {0} repeats an earlier one", row.adjustID));
  }
  rows.push_back(*info);
  conditionTypeMap[row.eventName] = row.conditionType;
}

void TrackerAdjust::TrackEvent(const std::string& eventName, const std::vector<std::string>& details) {
  const auto type = conditionTypeMap.find(eventName);
  if (type == conditionTypeMap.end()) return;
  const std::vector<AdjustEventInfo>& rows = eventInfoMap.at(eventName);
  if (rows.back().NeedsNumber() && !details.empty() && !engine::Parse<float>(details[0])) {
    return context.scene.log.Error("adjust打点，condition解析失败->" + details[0]);
  }
  for (const AdjustEventInfo& row : rows) {
    if (row.excelData->conditionType == type->second && row.IsMetBy(details)) InternalTrackEvent(row);
  }
}

void TrackerAdjust::InternalTrackEvent(const AdjustEventInfo& eventInfo) {
  const TrackEventData::Adjust& row = *eventInfo.excelData;
  GameTrackData& counters = context.Get<GameTrackData>();
  if (!counters.AdjustTrackAble(row.adjustID, row.trackFrequency)) return;
  context.scene.log.Info(engine::Format("adjust_track->[{0}]->[{1}]}", row.adjustID, row.note));
  invoker.TrackEvent(row.adjustID);
  if (row.trackFrequency != GameTrackData::kEveryTime) counters.MarkAdjustTrack(row.adjustID);
}

}  // namespace game::analytics
