#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_COMPETITION_UPDATE{"Message_CompetitionUpdate"};

// Stored in players' saves: never correct their spelling.
inline constexpr const char* DATA_COMPETITION = "Data_Competition";
inline constexpr const char* DATA_COMPETITION_LEFT = "Data_Competition_Left";

}  // namespace game::ProConst
