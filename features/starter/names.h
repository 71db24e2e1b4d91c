#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> BEGINNER_PACK_ENTRANCE{"Beginner_Pack_Entrance"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* BEGINNER_PACK_SERVICES_DATE = "Beginner_Pack_Services_Date";

}  // namespace game::ProConst
