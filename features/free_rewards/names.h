#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> FREE_ADVERTISONG_ENTRANCE{"Free_Advertising_Entrance"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* FREE_ADVERTISING_SERVICES_DATE = "Free_Advertising_Services_Date";

}  // namespace game::ProConst
