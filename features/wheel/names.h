#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> TURNTABLE_ACTIVITY_UPDATE{"Turntable_Activity_Update"};
inline constexpr Topic<int> TURNTABLE_ACTIVITY_FREENUM{"Turntable_Activity_FreeNum"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* TURNTABLE_ACTIVITY = "Turntable_Activity";

}  // namespace game::ProConst
