#pragma once

#include <cstdint>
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
// Call it after the counters of won and lost levels have been raised.
void TrackFinishLevelEvent(Context& context);

// Properties of the user.
void TrackUserResources(Context& context);
void TrackUserSource(Context& context);
void TrackUserLogin(Context& context, const std::string& userId);
void TrackUserCategory(Context& context, const std::string& category);
void TrackJoinTeam(Context& context, const std::string& teamId);
void TrackUserPay(Context& context, float revenue);

// The device's time as the back ends take it: milliseconds since 1970.
int64_t TimeStamp(const Context& context);

}  // namespace game::TrackerExtension
