#include "monetisation/tracker_extension.h"

#include "data/all_level_data.h"
#include "engine/core/format.h"
#include "frame/constants/analytics_names.h"
#include "monetisation/game_track_data.h"
#include "monetisation/tracker.h"

namespace game::TrackerExtension {
namespace {

using namespace ProConst;

void Track(Context& context, const std::string& event, const auto&... details) {
  context.Get<Tracker>().TrackEvent(event, {engine::ToText(details)...});
}

}  // namespace

void TrackAdShowButton(Context& context, const std::string& placement) {
  Track(context, TRACK_AD_SHOW_BUTTON, context.Get<AllLevelData>().CurrentMaxLevel(), placement);
  Track(context, TRACK_AD_SHOW_BUTTON_USER, placement);
  Track(context, TRACK_AD_SHOW_BUTTON_ADJUST, placement);
}

void TrackAdClickButton(Context& context, const std::string& placement) {
  Track(context, TRACK_AD_CLICK_BUTTON, context.Get<AllLevelData>().CurrentMaxLevel(), placement);
  Track(context, TRACK_AD_CLICK_BUTTON_ADJUST, placement);
  Track(context, TRACK_AD_CLICK_BUTTON_USER, placement);
}

void TrackEnterGameSpendTime(Context& context, float loadingTime, float resourceTime, float serverTime) {
  Track(context, "enter_game", loadingTime, resourceTime, serverTime);
}

void TrackFinishLevelEvent(Context& context) {
  const GameTrackData& counters = context.Get<GameTrackData>();
  Track(context, TRACK_FINISH_LEVELS_DAILY, counters.PassLevelTimesDaily.Get() + counters.LoseLevelTimesDaily.Get());
  if (counters.InstallWithin24Hours()) {
    Track(context, TRACK_FINISH_LEVELS_24_HOURS, counters.PassLevelTimes.Get() + counters.LoseLevelTimes.Get());
  }
}

void TrackUserCategory(Context& context, const std::string& category) {
  context.Get<Tracker>().SetOnce(OMBRIX_USER_CATEGORY, category);
}

}  // namespace game::TrackerExtension
