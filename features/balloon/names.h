#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_HOT_AIR_BALLOON_COLLECT{"Message_Hot_Air_Balloon_Collect"};
inline constexpr Topic<> MESSAGE_HOT_AIR_BALLOON_UPDATE{"Message_Hot_Air_Balloon_Update"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_HOT_AIR_BALLOON = "Data_Hot_Air_Balloon";

}  // namespace game::ProConst
