#pragma once

#include <string>

namespace game {
struct Context;
}

// Reports that several features send in the same way.
namespace game::TrackerExtension {

// A button that offers a video for this placement.
void TrackAdShowButton(Context& context, const std::string& placement);
void TrackAdClickButton(Context& context, const std::string& placement);

void TrackEnterGameSpendTime(Context& context, float loadingTime, float resourceTime, float serverTime);
// After the counters of won and lost levels have been raised.
void TrackFinishLevelEvent(Context& context);
void TrackUserCategory(Context& context, const std::string& category);

}  // namespace game::TrackerExtension
