#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_REGIMENTAL_WARFARE_COMPETITION_COLLECT{
    "Message_Regimental_Warfare_Competition_Collect"};
inline constexpr Topic<> MESSAGE_REGIMENTAL_WARFARE_ACTIVIY_UPDATE{"Message_Regimental_Warfare_Activity_Update"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_REGIMENTAL_WARFARE_DATA = "Data_Regimental_Warfare_Data";

}  // namespace game::ProConst
