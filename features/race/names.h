#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_RACING_COMPETITION_COLLECT{"Message_Racing_Competition_Collect"};
inline constexpr Topic<> MESSAGE_RACING_COMPETITION{"Message_Racing_Competition"};
inline constexpr Topic<> MESSAGE_RACING_AL_CLAIM_REWARDS{"Message_Racing_AL_Claim_Rewards"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_RACING_ACTIVITY_DATA = "Data_Racing_Activity_Data";

}  // namespace game::ProConst
