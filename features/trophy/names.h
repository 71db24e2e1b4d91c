#pragma once

#include "frame/messages/topic.h"

namespace game::ProConst {

inline constexpr Topic<> MESSAGE_COMPETITION_UPDATE{"Message_CompetitionUpdate"};

// Stored in players' saves: never correct its spelling.
inline constexpr const char* DATA_COMPETITION = "Data_Competition";

}  // namespace game::ProConst
