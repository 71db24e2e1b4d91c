#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_MAIN_COLLECT_INIT{"Message_Main_Collect_Init"};
inline constexpr Topic<> MESSAGE_MAIN_COLLECT_ANIMATION_START{"Message_Main_Collect_Animation_Start"};
inline constexpr Topic<> MESSAGE_COLLECT_CLOSE{"Data_Collect_Close"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_COLLECT_ACTIVITY = "Data_Collect_Activity";

}  // namespace game::ProConst
